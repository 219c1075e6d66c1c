using System.Globalization;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The valid range of the numbers in a column. It finds mistakes such as a forgotten price, or 85 instead of 0.85.</summary>
/// <remarks>
/// The build only warns about a number outside the range, because the designer may mean it. But a number below 0 is an error. For example,
/// players could not pay a negative price. With <see cref="MayBeNegative"/>, it is only a warning, too.
/// </remarks>
[AttributeUsage(AttributeTargets.Property)]
public sealed class WithinAttribute(double lowest, double highest = double.MaxValue) : Attribute
{
    /// <summary>
    /// The highest chance that a column may contain. It is slightly above 1, because the random number can be exactly 1. A drop with the
    /// chance 1 would then fail.
    /// </summary>
    public const double SureChance = 1.01;

    public bool MayBeNegative { get; init; }

    internal bool IsOnlyWarning(object number) => MayBeNegative || Convert.ToDouble(number, CultureInfo.InvariantCulture) >= 0;

    internal bool Contains(object number) =>
        Convert.ToDouble(number, CultureInfo.InvariantCulture) is var value && value >= lowest && value <= highest;

    internal string Describe() => highest == double.MaxValue
        ? FormattableString.Invariant($"{lowest} or more")
        : FormattableString.Invariant($"between {lowest} and {highest}");
}
