namespace Brassfold.Cinderlot.Lib;

/// <summary>Something that has happened to the player.</summary>
public abstract class IngameEvent
{
    /// <summary>The kind of event, as the special offers' table names it.</summary>
    public abstract string Key { get; }
}

/// <summary>An event about something with a name.</summary>
public interface IStringParamEvent
{
    string Key { get; }

    string Param { get; }

    /// <summary>Whether a special offer that names no parameter is opened by every event of this kind.</summary>
    bool IsAllowEmptyParam { get; }
}

/// <summary>An event about a number.</summary>
public interface IDecimalParamEvent
{
    string Key { get; }

    decimal Param { get; }
}
