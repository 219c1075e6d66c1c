using static SDL.SDL3;

namespace Cinderlot.Engine.Platform;

/// <summary>Shows a message box of the desktop, for messages that appear while there is no game window.</summary>
public static unsafe class MessageBox
{
    /// <summary>Shows a message and waits until the player has closed the box. Returns immediately if there is no desktop.</summary>
    public static void Show(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL.SDL_MessageBoxFlags.SDL_MESSAGEBOX_WARNING, title, text, null);
}
