namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A common league or a tier of the super league.</summary>
public interface ILeagueMap
{
    string Key { get; }

    /// <summary>The position of the league in the order of all leagues. A higher league has a smaller number.</summary>
    int Priority { get; }

    float MaxPower { get; }
}
