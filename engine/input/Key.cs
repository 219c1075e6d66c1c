namespace Cinderlot.Engine.Ui;

/// <summary>The keys that the game can read.</summary>
public enum Key
{
    None,
    Escape, Return, Tab, Space, Backspace, Delete, Left, Right, Up, Down, Home, End,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}

/// <summary>A key that was pressed or repeated, with the state of the modifier keys.</summary>
public readonly record struct KeyStroke(Key Key, bool Shift = false, bool Control = false);

/// <summary>Receives keyboard input while it has the focus.</summary>
public interface IKeyboardFocus
{
    /// <summary>Whether the control can still receive input. Otherwise, it loses the focus.</summary>
    bool CanKeepFocus { get; }

    bool TakesText { get; }

    /// <summary>Returns true if the control has handled the key, so that the rest of the game does not get it.</summary>
    bool OnKey(KeyStroke stroke);

    void OnText(string text);

    void OnFocusChanged(bool focused);
}

/// <summary>The clipboard. Without a window, its text is not shared with other programs.</summary>
public interface IClipboard
{
    string Text { get; set; }
}
