namespace Brassfold.Cinderlot.Model;

/// <summary>The type of a public player profile. Only the arena has such profiles.</summary>
public enum ProfileType
{
    Pvp = 0,
}
