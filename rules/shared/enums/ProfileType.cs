namespace Brassfold.Cinderlot.Model;

/// <summary>The type of a public player profile.</summary>
public enum ProfileType
{
    Pvp = 0,
}
