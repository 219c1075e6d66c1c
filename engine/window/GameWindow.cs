using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Cinderlot.Engine.Ui;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Cinderlot.Engine.Platform;

/// <summary>
/// A native window that runs a stage: it hands over the input, steps the frames and shows the picture when that has changed.
/// </summary>
public sealed unsafe class GameWindow : IDisposable
{
    // Where something always moves, a window is made all the same after so many frames.
    private const int MostBusyFrames = 10;

    // Nobody sees a window that is put away; its timers and its connection can wait a little.
    private static readonly TimeSpan HiddenFrameLength = TimeSpan.FromSeconds(1 / 4.0);

    private readonly Stage stage;
    private readonly Rest rest;
    private readonly Leftovers leftovers;
    private readonly ClickEcho echo = new();
    private readonly float? aspect;
    private readonly SDL_Window* window;
    private readonly GCHandle self;
    private SDL_Rect picture;
    private Vector2 pixels;
    private bool mustPresentAll;
    private int busyFrames;

    /// <param name="aspect">
    /// The picture's width by its height, with dark bars where the window has another shape; null follows the window, which then opens
    /// as wide as a desk tool wants to be.
    /// </param>
    public GameWindow(Stage stage, string title, float? aspect)
    {
        this.stage = stage;
        this.aspect = aspect;
        rest = new Rest(stage);
        leftovers = new Leftovers(stage);
        stage.Scenes.IsWatched = true;

        // Left to itself SDL reports a pen as a mouse and as a finger, which would press everything twice.
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
        Require(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO));

        (int width, int height) = FirstSize(aspect);
        const SDL_WindowFlags Flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        window = SDL_CreateWindow(title, width, height, Flags);
        Require(window is not null);

        // Left to itself SDL shows pixels through OpenGL here, which without a graphics card costs more than painting them.
        if (SDL_GetCurrentVideoDriver() == "x11") SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        SDL_SetWindowMinimumSize(window, aspect is null ? 960 : 270, 480);
        stage.Input.Clipboard = new SystemClipboard();
        stage.Notifications.Received += CallPlayer;
        FitPicture();

        self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&FollowDrag, GCHandle.ToIntPtr(self));
    }

    /// <summary>Whether a frame begins as soon as another thread has an answer for it: a load goes on from answer to answer.</summary>
    public bool FollowsWork { get; set; }

    /// <summary>Runs until the window is closed, the stage wants to quit or the seconds are up.</summary>
    public void Run(double seconds = double.PositiveInfinity)
    {
        var watch = Stopwatch.StartNew();
        TimeSpan due = TimeSpan.Zero;
        while (!stage.WantsToQuit && stage.Clock.Real < seconds)
        {
            SDL_Event happened;
            while (SDL_PollEvent(&happened)) Handle(happened);

            stage.Step();
            if (stage.Input.WasUsed || FollowsWork) rest.Disturb();
            FollowFocus();
            KeepScreenAwake();
            if (!stage.IsPaused) Show();
            leftovers.Clear();
            UseSpareTime(watch, due + rest.FrameLength);

            // Counted from when this frame was due, not from when it began: every sleep lasts a little too long.
            due += stage.IsPaused ? HiddenFrameLength : rest.FrameLength;
            if (!Sleep(due - watch.Elapsed)) due = watch.Elapsed;
        }
    }

    /// <summary>Runs and shows a single frame, for a program that is busy until the next.</summary>
    public void ShowFrame()
    {
        stage.Step();
        Show();
    }

    /// <summary>Sets what task bar and dock show for the window. Windows takes it from the program, in several sizes.</summary>
    public void ShowIcon(string file)
    {
        if (OperatingSystem.IsWindows()) return;

        SKImageInfo info = SKBitmap.DecodeBounds(file).WithColorType(SKColorType.Bgra8888).WithAlphaType(SKAlphaType.Unpremul);
        using SKBitmap icon = SKBitmap.Decode(file, info);
        SDL_Surface* surface =
            SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, icon.GetPixels(), icon.RowBytes);
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }

    public void Dispose()
    {
        stage.Notifications.Received -= CallPlayer;
        leftovers.Dispose();
        SDL_RemoveEventWatch(&FollowDrag, GCHandle.ToIntPtr(self));
        self.Free();
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    private static void Require(bool success)
    {
        if (!success) throw new IOException($"The window could not be opened: {SDL_GetError()}");
    }

    private static (int Width, int Height) FirstSize(float? aspect)
    {
        SDL_Rect desktop;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &desktop)) desktop = new SDL_Rect { w = 1280, h = 1066 };
        if (aspect is null) return (Math.Min(1920, desktop.w), Math.Min(1080, desktop.h));

        int height = Math.Min(1920, desktop.h * 9 / 10) / 16 * 16;
        return ((int)MathF.Round(height * aspect.Value), height);
    }

    /// <summary>
    /// Some systems keep the program waiting for events as long as the player holds the window's edge or title. They ask for each picture
    /// from in there, by an exposure marked with a 1.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool FollowDrag(nint self, SDL_Event* happened)
    {
        var shown = (GameWindow)GCHandle.FromIntPtr(self).Target!;
        if (happened->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && happened->window.data1 == 1
            && happened->window.windowID == SDL_GetWindowID(shown.window))
        {
            shown.FitPicture();
            shown.ShowFrame();
        }

        return true;
    }

    private static KeyStroke StrokeOf(SDL_KeyboardEvent key)
    {
        string name = key.key == SDL_Keycode.SDLK_KP_ENTER ? nameof(Key.Return) : SDL_GetKeyName(key.key) ?? "";
        return new(
            Enum.IsDefined(typeof(Key), name) ? Enum.Parse<Key>(name) : Key.None,
            Shift: (key.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0,
            Control: (key.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0);
    }

    private void Handle(SDL_Event happened)
    {
        InputSystem input = stage.Input;
        rest.Disturb();
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT: stage.Close(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_WINDOW_HIDDEN:
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
            case SDL_EventType.SDL_EVENT_WINDOW_SHOWN:
                // A window can be both, and then comes back in two steps.
                const SDL_WindowFlags PutAway = SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
                stage.SetPaused((SDL_GetWindowFlags(window) & PutAway) != 0);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED or SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                stage.HasFocus = happened.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED: mustPresentAll = true; break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_SCALE_CHANGED:
                FitPicture();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE or SDL_EventType.SDL_EVENT_PEN_PROXIMITY_OUT when input.Touches.Count == 0:
                input.MovePointer(InputSystem.Nowhere);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when happened.motion.which != SDL_TOUCH_MOUSEID:
                input.MovePointer(MousePoint(happened.motion.x, happened.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP: Handle(happened.button); break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL: input.TurnWheel(new(happened.wheel.x, happened.wheel.y)); break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN: input.PressPointer(FingerPoint(happened.tfinger), FingerId(happened.tfinger)); break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION: input.MovePointer(FingerPoint(happened.tfinger), FingerId(happened.tfinger)); break;
            case SDL_EventType.SDL_EVENT_FINGER_UP: input.ReleasePointer(FingerPoint(happened.tfinger), FingerId(happened.tfinger)); break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED: input.CancelFinger(FingerId(happened.tfinger)); break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN: input.PressKey(StrokeOf(happened.key), happened.key.repeat); break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT: input.TypeText(happened.text.GetText() ?? ""); break;
        }
    }

    private void Handle(SDL_MouseButtonEvent button)
    {
        if (button.which == SDL_TOUCH_MOUSEID) return;
        Vector2 point = MousePoint(button.x, button.y);
        TimeSpan time = TimeSpan.FromMicroseconds(button.timestamp / 1000d);
        if (button.Button == SDLButton.SDL_BUTTON_LEFT && echo.Hears(button.down, point, time)) return;
        switch (button.Button)
        {
            case SDLButton.SDL_BUTTON_LEFT when button.down: stage.Input.PressPointer(point); break;
            case SDLButton.SDL_BUTTON_LEFT: stage.Input.ReleasePointer(point); break;
            case SDLButton.SDL_BUTTON_RIGHT when button.down: stage.Input.PressMenuButton(point); break;
        }
    }

    private static int FingerId(SDL_TouchFingerEvent finger) => (int)((ulong)finger.fingerID & int.MaxValue);

    private Vector2 MousePoint(float x, float y) => ScreenPoint(new Vector2(x, y) * SDL_GetWindowPixelDensity(window));

    private Vector2 FingerPoint(SDL_TouchFingerEvent finger) => ScreenPoint(new Vector2(finger.x, finger.y) * pixels);

    private Vector2 ScreenPoint(Vector2 inWindow) => new(inWindow.X - picture.x, picture.y + picture.h - inWindow.Y);

    /// <summary>The window asks for attention in the task bar until the player turns to it.</summary>
    private void CallPlayer(SentNotification due)
    {
        if (!stage.HasFocus) SDL_FlashWindow(window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
    }

    /// <summary>Makes windows that may be wanted later, while no load goes on and no movement would falter.</summary>
    private void UseSpareTime(Stopwatch watch, TimeSpan due)
    {
        if (FollowsWork) return;

        busyFrames++;
        while ((!rest.IsMoving && due > watch.Elapsed) || busyFrames > MostBusyFrames)
        {
            if (!stage.Scenes.MakeNext()) return;
            busyFrames = 0;
        }
    }

    /// <returns>False when the next frame begins at another time: what a slow frame has lost is not caught up.</returns>
    private bool Sleep(TimeSpan left)
    {
        if (left <= TimeSpan.Zero) return false;

        if (FollowsWork && !stage.IsPaused)
        {
            stage.MainThread.WaitForWork(left);
            return false;
        }

        // Input ends a rest at once.
        if (stage.IsPaused || rest.HasBegun) return !SDL_WaitEventTimeout(null, (int)left.TotalMilliseconds);

        // An ordinary sleep ends up to 1.4 ms late, by which one frame would be longer and the next one shorter.
        SDL_DelayPrecise((ulong)left.TotalNanoseconds);
        return true;
    }

    private void FollowFocus()
    {
        bool wanted = stage.Input.Focus is { TakesText: true };
        if (wanted == SDL_TextInputActive(window)) return;

        if (wanted) SDL_StartTextInput(window);
        else SDL_StopTextInput(window);
    }

    /// <summary>Only for a game that can be seen: whoever puts it away for the night still wants his screen to lock.</summary>
    private void KeepScreenAwake()
    {
        bool wanted = stage.Device.NeverSleep && !stage.IsPaused;
        if (wanted != SDL_ScreenSaverEnabled()) return;

        if (wanted) SDL_DisableScreenSaver();
        else SDL_EnableScreenSaver();
    }

    private void FitPicture()
    {
        int width, height;
        if (!SDL_GetWindowSizeInPixels(window, &width, &height) || width < 1 || height < 1) return;
        pixels = new(width, height);
        if (aspect is { } shape)
            (width, height) = (Math.Min(width, (int)MathF.Round(height * shape)), Math.Min(height, (int)MathF.Round(width / shape)));

        picture = new SDL_Rect { x = (int)(pixels.X - width) / 2, y = (int)(pixels.Y - height) / 2, w = width, h = height };
        stage.Display.Resize(width, height, Math.Max(SDL_GetWindowDisplayScale(window), 1));
        mustPresentAll = true;
    }

    private void Show()
    {
        SKRectI changed = stage.Display.Render(inHaste: !rest.HasBegun);

        // A tool lies on the desk all day, and may rest although something on it pulses.
        if (aspect is not null) rest.Follow(hasChanged: !changed.IsEmpty);
        if (changed.IsEmpty && !mustPresentAll) return;

        SDL_Surface* screen = SDL_GetWindowSurface(window);
        Require(screen is not null);
        if (mustPresentAll)
        {
            SDL_FillSurfaceRect(screen, null, SDL_MapSurfaceRGB(screen, 0x0C, 0x08, 0x06));
            changed = stage.Display.Frame.Info.Rect;
        }

        SDL_Rect shown = CopyTo(screen, changed);
        if (mustPresentAll) SDL_UpdateWindowSurface(window);
        else SDL_UpdateWindowSurfaceRects(window, &shown, 1);
        mustPresentAll = false;
    }

    private SDL_Rect CopyTo(SDL_Surface* screen, SKRectI area)
    {
        SKBitmap frame = stage.Display.Frame;
        nint corner = frame.GetAddress(area.Left, area.Top);
        SDL_Surface* source =
            SDL_CreateSurfaceFrom(area.Width, area.Height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, corner, frame.RowBytes);
        var target = new SDL_Rect { x = picture.x + area.Left, y = picture.y + area.Top, w = area.Width, h = area.Height };
        SDL_BlitSurface(source, null, screen, &target);
        SDL_DestroySurface(source);
        return target;
    }

    private sealed class SystemClipboard : IClipboard
    {
        public string Text
        {
            get => SDL_GetClipboardText() ?? "";
            set => SDL_SetClipboardText(value);
        }
    }
}
