using System.Globalization;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The numbers that make sense in a column. Beyond them lie a forgotten price, and 85 for 0.85.</summary>
/// <remarks>
/// A designer may mean even those. Only a number below 0 keeps the game from starting, since such a price would pay the buyer, and not
/// even that where <see cref="MayBeNegative"/> says so.
/// </remarks>
[AttributeUsage(AttributeTargets.Property)]
public sealed class WithinAttribute(double lowest, double highest = double.MaxValue) : Attribute
{
    /// <summary>Rolls go up to 1, which only a greater chance beats every time.</summary>
    public const double SureChance = 1.01;

    public bool MayBeNegative { get; init; }

    internal bool IsHarmless(object number) => MayBeNegative || Convert.ToDouble(number, CultureInfo.InvariantCulture) >= 0;

    internal bool Holds(object number) =>
        Convert.ToDouble(number, CultureInfo.InvariantCulture) is var value && value >= lowest && value <= highest;

    internal string Describe() => highest == double.MaxValue
        ? FormattableString.Invariant($"{lowest} or more")
        : FormattableString.Invariant($"between {lowest} and {highest}");
}
