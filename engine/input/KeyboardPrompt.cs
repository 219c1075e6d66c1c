namespace Cinderlot.Engine.Ui;

/// <summary>A phone's on-screen keyboard in its desktop form: it collects what is typed until Return, Escape or a click.</summary>
public sealed class KeyboardPrompt : IKeyboardFocus
{
    private readonly InputSystem input;
    private readonly TextEditor editor = new();
    private readonly string original;

    internal KeyboardPrompt(InputSystem input, string text, bool numbersOnly)
    {
        (this.input, original) = (input, text);
        editor.Kind = numbersOnly ? InputKind.Integer : InputKind.Line;
        editor.Reset(text);
        editor.MoveTo(0, select: true);
    }

    public string Text => editor.Text;

    /// <summary>After Escape it is done too, with the text that it began with.</summary>
    public bool IsDone { get; private set; }

    bool IKeyboardFocus.CanKeepFocus => true;
    bool IKeyboardFocus.TakesText => true;

    bool IKeyboardFocus.OnKey(KeyStroke stroke)
    {
        if (stroke.Key == Key.Escape) editor.Reset(original);
        if (stroke.Key is Key.Return or Key.Escape) input.Focus = null;
        else editor.Handle(stroke, input.Clipboard);
        return true;
    }

    void IKeyboardFocus.OnText(string text) => editor.Insert(text);

    void IKeyboardFocus.OnFocusChanged(bool focused) => IsDone = !focused;
}
