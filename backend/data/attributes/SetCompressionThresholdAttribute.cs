namespace Zelkor.ZelkorLib.Data.Attributes;

/// <summary>Sets the minimum size, in bytes, of the messages that the host compresses for the assembly.</summary>
/// <remarks>Part of the public API. The game itself does not use it, and its host ignores it.</remarks>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class SetCompressionThresholdAttribute(int threshold) : Attribute
{
    public int Threshold { get; } = threshold;
}
