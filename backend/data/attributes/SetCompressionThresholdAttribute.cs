namespace Zelkor.ZelkorLib.Data.Attributes;

/// <summary>Sets the minimum size, in bytes, of the messages that the host compresses for the assembly.</summary>
/// <remarks>The game does not use this. It is kept for other programs that use this library.</remarks>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class SetCompressionThresholdAttribute(int threshold) : Attribute
{
    public int Threshold { get; } = threshold;
}
