namespace Brassfold.Cinderlot.Model.Developer;

/// <summary>Validates the values of the records for the developer panels.</summary>
internal static class Require
{
    public static string Text(string value, string name) => value != "" ? value : throw new ArgumentException($"{name} is empty", name);

    public static IReadOnlyList<T> Some<T>(IReadOnlyList<T> values, string name) =>
        values.Count > 0 ? values : throw new ArgumentException($"{name} is empty", name);
}
