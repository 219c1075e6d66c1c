namespace Zelkor.ZelkorLib.Data.Attributes;

/// <summary>Tells the host from how many bytes on the assembly's messages are worth compressing.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class SetCompressionThresholdAttribute(int threshold) : Attribute
{
    public int Threshold { get; } = threshold;
}
