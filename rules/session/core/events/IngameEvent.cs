namespace Brassfold.Cinderlot.Lib;

/// <summary>An event in the player's game, to which other rules can react.</summary>
public abstract class IngameEvent
{
    /// <summary>Identifies the kind of event. The table of special offers uses this key to define which event triggers an offer.</summary>
    public abstract string Key { get; }
}

/// <summary>An event with a text as its parameter, such as the key of a recipe.</summary>
public interface IStringParamEvent
{
    string Key { get; }

    string Param { get; }

    /// <summary>Whether every event of this kind triggers a special offer if the offer's table row contains no parameter.</summary>
    bool IsAllowEmptyParam { get; }
}

/// <summary>An event with a number as its parameter.</summary>
public interface IDecimalParamEvent
{
    string Key { get; }

    decimal Param { get; }
}
