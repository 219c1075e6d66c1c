using System.Globalization;
using Helper = Brassfold.Cinderlot.Model.Quests.Helper;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Validates the text of an input field.</summary>
/// <param name="Refuse">Returns an error message, or null if the text is valid.</param>
public sealed record FieldRule(Func<string, string?> Refuse)
{
    public static FieldRule Anything { get; } = new(_ => null);

    public static FieldRule NotEmpty(string what) => new(text => text == "" ? $"{what} cannot be empty" : null);

    /// <summary>Accepts the key of a text, an item or another game object.</summary>
    public static FieldRule Key(string what) => new(text => NotEmpty(what).Refuse(text) ?? KeyOrNothing(what).Refuse(text));

    public static FieldRule KeyOrNothing(string what) =>
        new(text => text == "" || Helper.IsLocalizationKeyValid(text) ? null : DescribeFormat(what));

    /// <summary>For keys and the ids of quests or nodes. Accepts every text with a lower-case letter, digit or underscore.</summary>
    public static FieldRule Name(string what) =>
        new(text => NotEmpty(what).Refuse(text) ?? (Helper.IsEventNameValid(text) ? null : DescribeFormat(what)));

    public static FieldRule Number(string what) => new(text => ToNumber(text) is null ? $"{what} must be an integer numeric" : null);

    public static FieldRule PositiveNumber(string what) =>
        new(text => Number(what).Refuse(text) ?? (ToNumber(text) < 1 ? $"{what} must be positive" : null));

    public static int? ToNumber(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;

    /// <summary>Stores a valid text. Otherwise, reports and returns the error message.</summary>
    public string? Apply(string text, Action<string> store, Editing.IErrorHandler errors)
    {
        string? refusal = Refuse(text);
        if (refusal is null) store(text);
        else errors.SendError(refusal);
        return refusal;
    }

    private static string DescribeFormat(string what) =>
        $"{what} must contains only letters, numerics, low line symbol, and starts from letter";
}
