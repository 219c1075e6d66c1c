namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>No two rows may have the same value here, and <see cref="Table{T}"/> finds rows by it.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class UniqueAttribute : Attribute;

/// <summary>Several rows may share a value here, and <see cref="Table{T}"/> finds them by it.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class IndexedAttribute : Attribute;

/// <summary>The numbers run from 1 without a gap, since players climb them one by one. Whoever came to a gap could not go on.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ClimbedAttribute : Attribute;
