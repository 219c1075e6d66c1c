namespace Cinderlot.ContentCompiler;

/// <summary>
/// Calculates the values of the named curves. The value at step n is (Start + Step * (n - 1) ^ Power) * Growth ^ (n - 1).
/// </summary>
internal sealed class CurveSet
{
    /// <summary>
    /// The limit for the results of a curve. It is far above every valid table cell, and low enough for <see cref="decimal"/>.
    /// </summary>
    private const double HighestValue = 1e15;

    private readonly Dictionary<string, Sheet.Row> curves = [];

    public CurveSet(Sheet sheet)
    {
        foreach (Sheet.Row curve in sheet.Rows)
        {
            if (!curves.TryAdd(curve["Name"], curve)) throw curve.Error($"the curve {curve["Name"]} appears twice");
            if (curve.Number("Round") <= 0) throw curve.Error("Round must be above 0");
        }
    }

    /// <summary>
    /// Returns the curve's value multiplied by <paramref name="factor"/>, and then rounded to a multiple of the curve's Round.
    /// </summary>
    /// <param name="source">The row that uses the curve. It is reported if the curve does not exist.</param>
    public string At(string name, int step, double factor, Sheet.Row source)
    {
        if (!curves.TryGetValue(name, out Sheet.Row? curve)) throw source.Error($"there is no curve \"{name}\"");

        double sum = curve.Number("Start") + curve.Number("Step") * Math.Pow(step - 1, curve.Number("Power"));
        double value = factor * sum * Math.Pow(curve.Number("Growth"), step - 1);

        if (!(Math.Abs(value) < HighestValue)) throw curve.Error($"the value at step {step} is too large");

        // The conversion to decimal removes the last binary digits, which can differ between computers.
        decimal unit = (decimal)curve.Number("Round");
        return Sheet.Format(Math.Round((decimal)value / unit, MidpointRounding.AwayFromZero) * unit);
    }
}
