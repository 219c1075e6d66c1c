namespace Brassfold.Cinderlot.Lib.Save;

/// <summary>Declares which version of the library first saved a message with this number of fields.</summary>
/// <remarks>
/// These fields never change again, and the constructor with exactly these fields stays. The schema generator creates this constructor. It
/// finds the attribute by its name and reads its arguments by position.
/// </remarks>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
internal sealed class ReleasedAttribute(string libVersion, Type message, int fields, string fingerprint) : Attribute
{
    public Version LibVersion { get; } = new(libVersion);

    public Type Message => message;

    public int Fields => fields;

    public string Fingerprint => fingerprint;
}
