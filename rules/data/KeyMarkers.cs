namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Every row has a different value in this column. <see cref="Table{T}"/> can find the row by it.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class UniqueAttribute : Attribute;

/// <summary>Rows may share values in this column. <see cref="Table{T}"/> can find all rows with the same value.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class IndexedAttribute : Attribute;

/// <summary>
/// The column contains levels from 1 without a gap. Players reach one level after the other and could not continue at a gap.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ConsecutiveAttribute : Attribute;
