namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Something that checks itself against the other tables and keeps all that it finds.</summary>
public interface IValidatable
{
    bool HasError { get; }

    /// <summary>Every finding, each followed by a line feed and a blank.</summary>
    string ErrorText { get; }

    void Validate(IStuff stuff);
}
