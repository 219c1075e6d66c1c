namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Marks a column with a different value in each row. <see cref="Table{T}"/> can find a row by this value.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class UniqueAttribute : Attribute;

/// <summary>Marks a column in which several rows can have the same value. <see cref="Table{T}"/> can find all rows with a value.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class IndexedAttribute : Attribute;

/// <summary>
/// Marks a column with the number by which saved items refer to the row. It must be above 0, because 0 means no row, and different in each
/// row. Otherwise, players would get another bonus at the next login.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class SavedIdAttribute : Attribute;

/// <summary>
/// Marks a column that must contain all levels from 1 without a gap. Players reach one level after the other and could not continue at a
/// gap.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ConsecutiveAttribute : Attribute;
