using System.Globalization;

namespace Cinderlot.Engine.Ui;

/// <summary>What may be typed.</summary>
public enum InputKind
{
    Line,
    Lines,
    Integer,
    Decimal,
}

/// <summary>A text with a caret and a selection, and what keys do to them.</summary>
internal sealed class TextEditor
{
    private int anchor;

    public string Text { get; private set; } = "";
    public int Caret { get; private set; }
    public InputKind Kind { get; set; }

    /// <summary>0 for no limit.</summary>
    public int Limit { get; set; }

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

    /// <summary>Puts as much of the text as is allowed in place of the selection.</summary>
    public void Insert(string typed)
    {
        (int start, int end) = Selection;
        (string before, string after) = (Text[..start], Text[end..]);
        foreach (System.Text.Rune letter in typed.EnumerateRunes())
        {
            if (IsAllowed(before + letter + after)) before += letter;
        }

        if (before.Length == start && typed != "") return;
        Text = before + after;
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
            case Key.A when stroke.Control: (anchor, Caret) = (0, Text.Length); break;
            case Key.C or Key.X when stroke.Control && start < end:
                clipboard.Text = Text[start..end];
                if (stroke.Key == Key.X) Insert("");
                break;
            case Key.V when stroke.Control && clipboard.Text != "": Insert(clipboard.Text); break;
        }
    }

    private int Previous() => StringInfo.ParseCombiningCharacters(Text).LastOrDefault(index => index < Caret);

    private int Next() => Caret + StringInfo.GetNextTextElementLength(Text, Caret);

    private bool IsAllowed(string text)
    {
        if (Limit > 0 && text.Length > Limit) return false;
        string digits = text.StartsWith('-') ? text[1..] : text;
        return Kind switch
        {
            InputKind.Integer => digits.All(char.IsAsciiDigit),
            InputKind.Decimal =>
                digits.Count(letter => letter == '.') <= 1 && digits.All(letter => letter == '.' || char.IsAsciiDigit(letter)),
            _ => !text.Any(letter => char.IsControl(letter) && (letter != '\n' || Kind != InputKind.Lines)),
        };
    }
}
