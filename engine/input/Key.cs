namespace Cinderlot.Engine.Ui;

/// <summary>The keys that the game can ask for.</summary>
public enum Key
{
    None,
    Escape, Return, Tab, Space, Backspace, Delete, Left, Right, Up, Down, Home, End,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}

/// <summary>A key that has gone down or repeats, with what was held beside it.</summary>
public readonly record struct KeyStroke(Key Key, bool Shift = false, bool Control = false);

/// <summary>Gets the keyboard while it has the focus.</summary>
public interface IKeyboardFocus
{
    /// <summary>False once it can no longer be typed into, which takes the focus from it.</summary>
    bool CanKeepFocus { get; }

    bool TakesText { get; }

    /// <summary>True keeps the key from the rest of the game.</summary>
    bool OnKey(KeyStroke stroke);

    void OnText(string text);

    void OnFocusChanged(bool focused);
}

/// <summary>The system's clipboard.</summary>
public interface IClipboard
{
    string Text { get; set; }
}
