namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The sex of a look, for which a name is drawn.</summary>
public enum GenderEnum
{
    Male = 0,
    Female = 1,
}
