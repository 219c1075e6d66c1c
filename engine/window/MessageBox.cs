using static SDL.SDL3;

namespace Cinderlot.Engine.Platform;

/// <summary>A box of the desktop, for what must be said while no window of the game can say it.</summary>
public static unsafe class MessageBox
{
    /// <summary>Returns when it is closed, or at once where there is no desktop.</summary>
    public static void Show(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL.SDL_MessageBoxFlags.SDL_MESSAGEBOX_WARNING, title, text, null);
}
