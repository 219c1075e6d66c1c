namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Validates itself against all tables and keeps the mistakes that it finds.</summary>
public interface IValidatable
{
    bool HasError { get; }

    /// <summary>All mistakes, each followed by a line feed and a space.</summary>
    string ErrorText { get; }

    void Validate(IStuff stuff);
}
