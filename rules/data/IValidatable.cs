namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Validates a table or other data of the game, and stores the mistakes that it finds.</summary>
public interface IValidatable
{
    bool HasError { get; }

    /// <summary>
    /// The text of the errors that the validation has found, without warnings and errors that only fail the build. Each is followed by a
    /// line feed and a space.
    /// </summary>
    string ErrorText { get; }

    void Validate(IStuff stuff);
}
