namespace Brassfold.Cinderlot.Lib.Save;

/// <summary>Declares that a version of the library was released in which the message has this number of fields.</summary>
/// <remarks>
/// A message can get more fields later, but these fields never change. The constructor that sets only these fields also remains, because
/// other programs call it. The schema generator creates this constructor, except for messages in the namespace <c>Common</c>. It finds the
/// attribute by its name and reads its arguments by position.
/// </remarks>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
internal sealed class ReleasedAttribute(string libVersion, Type message, int fields, string fingerprint) : Attribute
{
    public Version LibVersion { get; } = new(libVersion);

    public Type Message => message;

    public int Fields => fields;

    public string Fingerprint => fingerprint;
}
