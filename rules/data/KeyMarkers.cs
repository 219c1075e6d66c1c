namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>No two rows may have the same value here, and <see cref="Table{T}"/> finds rows by it.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class UniqueAttribute : Attribute;

/// <summary>Several rows may share a value here, and <see cref="Table{T}"/> finds them by it.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class IndexedAttribute : Attribute;
