namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The gender of an appearance. It determines which names a hero can get.</summary>
public enum GenderEnum
{
    Male = 0,
    Female = 1,
}
