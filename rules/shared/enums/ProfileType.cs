namespace Brassfold.Cinderlot.Model;

/// <summary>A profile that a player publishes.</summary>
public enum ProfileType
{
    Pvp = 0,
}
