using System.Globalization;
using System.Text;

namespace Cinderlot.Engine.Ui;

/// <summary>The kind of text that the player can enter.</summary>
public enum InputKind
{
    Line,
    Lines,
    Integer,
    Decimal,
}

/// <summary>A text with a caret and a selection, which keys can change.</summary>
internal sealed class TextEditor
{
    private int anchor;

    public string Text { get; private set; } = "";
    public int Caret { get; private set; }
    public InputKind Kind { get; set; }

    /// <summary>The maximum number of characters, or 0 for no limit.</summary>
    public int Limit { get; set; }

    /// <summary>Whether a character can be displayed.</summary>
    public Predicate<Rune> CanShow { get; set; } = _ => true;

    public (int Start, int End) Selection => (Math.Min(anchor, Caret), Math.Max(anchor, Caret));

    public void Reset(string text)
    {
        if (text == Text) return;
        Text = text;
        MoveTo(text.Length);
    }

    public void MoveTo(int index, bool select = false)
    {
        Caret = Math.Clamp(index, 0, Text.Length);
        if (!select) anchor = Caret;
    }

    public void SelectAll() => (anchor, Caret) = (0, Text.Length);

    /// <summary>Replaces the selection with the allowed characters of a text. Does nothing if the text has only other characters.</summary>
    public void Insert(string typed)
    {
        (int start, int end) = Selection;
        var before = new StringBuilder(Text[..start]);
        string after = Text[end..];
        foreach (Rune letter in typed.EnumerateRunes())
        {
            if (IsAllowed(before, letter, after)) before.Append(letter);
        }

        if (before.Length == start && typed != "") return;
        Text = $"{before}{after}";
        MoveTo(before.Length);
    }

    public void Handle(KeyStroke stroke, IClipboard clipboard)
    {
        (int start, int end) = Selection;
        switch (stroke.Key)
        {
            case Key.Left: MoveTo(start < end && !stroke.Shift ? start : Previous(), stroke.Shift); break;
            case Key.Right: MoveTo(start < end && !stroke.Shift ? end : Next(), stroke.Shift); break;
            case Key.Home: MoveTo(0, stroke.Shift); break;
            case Key.End: MoveTo(Text.Length, stroke.Shift); break;
            case Key.Backspace or Key.Delete:
                if (start == end) MoveTo(stroke.Key == Key.Delete ? Next() : Previous(), select: true);
                Insert("");
                break;
            case Key.A when stroke.Control: SelectAll(); break;
            case Key.C or Key.X when stroke.Control && start < end:
                clipboard.Text = Text[start..end];
                if (stroke.Key == Key.X) Insert("");
                break;
            case Key.V when stroke.Control && clipboard.Text != "": Insert(clipboard.Text); break;
        }
    }

    private int Previous() => StringInfo.ParseCombiningCharacters(Text).LastOrDefault(index => index < Caret);

    private int Next() => Caret + StringInfo.GetNextTextElementLength(Text, Caret);

    private bool IsAllowed(StringBuilder before, Rune letter, string after)
    {
        if (Limit > 0 && before.Length + letter.Utf16SequenceLength + after.Length > Limit) return false;
        return Kind switch
        {
            // Only the new character is checked. Checking the whole text, as for numbers, would be too slow, because this runs for each
            // character of a pasted text.
            InputKind.Line => !Rune.IsControl(letter) && CanShow(letter),
            InputKind.Lines => letter.Value == '\n' || (!Rune.IsControl(letter) && CanShow(letter)),
            _ => IsNumber($"{before}{letter}{after}"),
        };
    }

    private bool IsNumber(string text)
    {
        string digits = text.StartsWith('-') ? text[1..] : text;
        if (Kind == InputKind.Decimal && digits.IndexOf('.') is >= 0 and int point) digits = digits.Remove(point, 1);
        return digits.All(char.IsAsciiDigit);
    }
}
