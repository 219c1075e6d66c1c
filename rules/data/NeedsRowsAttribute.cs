namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The game cannot do without rows in the table. A host starts with an empty one, but the build refuses it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NeedsRowsAttribute : Attribute;
