namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>
/// Marks a column with the chance that the row is drawn at random. The build warns if all rows of the table or of one key have 0.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ChanceAttribute : Attribute
{
    /// <summary>The part of the warning that says what happens to the table or key if all chances are 0.</summary>
    public string EffectOfZeros { get; init; } = "never gives anything";
}
