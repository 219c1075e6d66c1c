namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Validates a table or other data of the game, and stores the mistakes that it finds.</summary>
public interface IValidatable
{
    bool HasError { get; }

    /// <summary>The text of all mistakes that prevent a host from starting, each followed by a line feed and a space.</summary>
    string ErrorText { get; }

    void Validate(IStuff stuff);
}
