namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The gender of an appearance. A hero who does not get the appearance's own name gets one of this gender.</summary>
public enum GenderEnum
{
    Male = 0,
    Female = 1,
}
