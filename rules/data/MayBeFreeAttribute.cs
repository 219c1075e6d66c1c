namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The price may be 0. The game reads an empty cell so too, but the build takes it for a forgotten price.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class MayBeFreeAttribute : Attribute;
