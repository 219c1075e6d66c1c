namespace Brassfold.Cinderlot.Lib.Save;

/// <summary>Says that a message has been stored with these first fields since that version of the library.</summary>
/// <remarks>
/// They never change again, and the constructor that takes just them stays. The schema generator, which writes it, knows this attribute by
/// its name and the order of its arguments.
/// </remarks>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
internal sealed class ReleasedAttribute(string libVersion, Type message, int fields, string fingerprint) : Attribute
{
    public Version LibVersion { get; } = new(libVersion);

    public Type Message => message;

    public int Fields => fields;

    public string Fingerprint => fingerprint;
}
