using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Cinderlot.Engine.Ui;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Cinderlot.Engine.Platform;

/// <summary>A native window that runs a stage. It passes on the input, runs the frames and shows the picture when it has changed.</summary>
public sealed unsafe class GameWindow : IDisposable
{
    // If an animation runs all the time, a postponed window is still created after this number of frames.
    private const int MaxBusyFrames = 10;

    // A minimized window needs few frames, because its timers and its connection can wait a little.
    private static readonly TimeSpan HiddenFrameLength = TimeSpan.FromSeconds(1 / 4.0);

    private readonly Stage stage;
    private readonly IdleMonitor idleMonitor;
    private readonly MemoryCleaner memoryCleaner;
    private readonly DuplicateClickFilter clickFilter = new();
    private readonly float? aspect;
    private readonly SDL_Window* window;
    private readonly GCHandle self;
    private SDL_Rect picture;
    private Vector2 pixels;
    private bool mustPresentAll;
    private bool hasPresented;
    private int busyFrames;

    /// <param name="aspect">
    /// The aspect ratio of the picture. If the window has another one, dark bars fill the rest. The quest editor uses null: the picture
    /// then always fills the window, and the window opens in a wide format.
    /// </param>
    public GameWindow(Stage stage, string title, float? aspect)
    {
        this.stage = stage;
        this.aspect = aspect;
        idleMonitor = new IdleMonitor(stage);
        memoryCleaner = new MemoryCleaner(stage);
        stage.Scenes.IsWatched = true;

        // By default, SDL reports a pen both as a mouse and as a finger, which would cause two presses.
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
        Require(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO));

        (int width, int height) = FirstSize(aspect);
        const SDL_WindowFlags Flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        window = SDL_CreateWindow(title, width, height, Flags);
        Require(window is not null);

        // By default, SDL shows the frame through OpenGL here. Without a graphics card, this takes longer than painting the frame.
        if (SDL_GetCurrentVideoDriver() == "x11") SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        SDL_SetWindowMinimumSize(window, aspect is null ? 960 : 270, 480);
        stage.Input.Clipboard = new SystemClipboard();
        stage.Notifications.Received += RequestAttention;
        FitPicture();

        self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&RedrawWhileResizing, GCHandle.ToIntPtr(self));
    }

    /// <summary>
    /// Whether the next frame starts as soon as another thread has posted work. This makes loading faster, because it consists of many such
    /// steps.
    /// </summary>
    public bool IsAutomated { get; set; }

    /// <summary>
    /// Runs the main loop until the stage quits or its clock has reached the given number of real seconds since its start.
    /// </summary>
    public void Run(double seconds = double.PositiveInfinity)
    {
        var watch = Stopwatch.StartNew();
        TimeSpan due = TimeSpan.Zero;
        while (!stage.WantsToQuit && stage.Clock.Real < seconds)
        {
            SDL_Event sdlEvent;
            while (SDL_PollEvent(&sdlEvent)) Handle(sdlEvent);

            stage.Step();
            if (stage.Input.WasUsed || IsAutomated) idleMonitor.ReportActivity();
            UpdateFocus();
            KeepScreenAwake();
            if (!stage.IsPaused) Show();
            memoryCleaner.FreeUnused();
            CreatePostponedWindows(watch, due + idleMonitor.FrameLength);

            // The next frame is scheduled from the time at which this one was due, not from its start, because every sleep takes slightly
            // too long.
            due += stage.IsPaused ? HiddenFrameLength : idleMonitor.FrameLength;
            if (!Sleep(due - watch.Elapsed)) due = watch.Elapsed;
        }
    }

    /// <summary>Runs and shows a single frame, for programs that are busy between two frames.</summary>
    public void ShowFrame()
    {
        stage.Step();
        Show();
    }

    /// <summary>
    /// Sets the window's icon in the taskbar or dock. On Windows, the icon is part of the executable file, in several sizes.
    /// </summary>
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
        stage.Notifications.Received -= RequestAttention;
        memoryCleaner.Dispose();
        SDL_RemoveEventWatch(&RedrawWhileResizing, GCHandle.ToIntPtr(self));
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
    /// Shows frames while the player moves or resizes the window. On some systems, the main loop is blocked during this time. SDL then
    /// requests each frame with an exposure event whose data1 is 1.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool RedrawWhileResizing(nint self, SDL_Event* sdlEvent)
    {
        var shown = (GameWindow)GCHandle.FromIntPtr(self).Target!;
        if (sdlEvent->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && sdlEvent->window.data1 == 1
            && sdlEvent->window.windowID == SDL_GetWindowID(shown.window))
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

    private void Handle(SDL_Event sdlEvent)
    {
        InputSystem input = stage.Input;
        idleMonitor.ReportActivity();
        switch (sdlEvent.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT: stage.Close(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_WINDOW_HIDDEN:
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
            case SDL_EventType.SDL_EVENT_WINDOW_SHOWN:
                // A window can be minimized and hidden at the same time. It is then restored in two steps.
                const SDL_WindowFlags NotVisible = SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
                stage.SetPaused((SDL_GetWindowFlags(window) & NotVisible) != 0);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: stage.HasFocus = true; break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                stage.HasFocus = false;
                // If another window, such as the lock screen, appears during a touch, the end of the touch may never be reported. In the
                // town, all later touches would then be ignored.
                input.CancelAllFingers();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED: mustPresentAll = true; break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_SCALE_CHANGED:
                FitPicture();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE or SDL_EventType.SDL_EVENT_PEN_PROXIMITY_OUT when input.Touches.Count == 0:
                input.MovePointer(InputSystem.Nowhere);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when sdlEvent.motion.which != SDL_TOUCH_MOUSEID:
                input.MovePointer(MousePoint(sdlEvent.motion.x, sdlEvent.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP: Handle(sdlEvent.button); break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL: input.TurnWheel(new(sdlEvent.wheel.x, sdlEvent.wheel.y)); break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN: input.PressPointer(FingerPoint(sdlEvent.tfinger), FingerId(sdlEvent.tfinger)); break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION: input.MovePointer(FingerPoint(sdlEvent.tfinger), FingerId(sdlEvent.tfinger)); break;
            case SDL_EventType.SDL_EVENT_FINGER_UP: input.ReleasePointer(FingerPoint(sdlEvent.tfinger), FingerId(sdlEvent.tfinger)); break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED: input.CancelFinger(FingerId(sdlEvent.tfinger)); break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN: input.PressKey(StrokeOf(sdlEvent.key), sdlEvent.key.repeat); break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT: input.TypeText(sdlEvent.text.GetText() ?? ""); break;
        }
    }

    private void Handle(SDL_MouseButtonEvent button)
    {
        if (button.which == SDL_TOUCH_MOUSEID) return;
        Vector2 point = MousePoint(button.x, button.y);
        TimeSpan time = TimeSpan.FromMicroseconds(button.timestamp / 1000d);
        if (button.Button == SDLButton.SDL_BUTTON_LEFT && clickFilter.IsDuplicate(button.down, point, time)) return;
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

    /// <summary>Makes the window flash in the taskbar until the player returns to it.</summary>
    private void RequestAttention(SentNotification due)
    {
        if (!stage.HasFocus) SDL_FlashWindow(window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
    }

    /// <summary>
    /// Creates postponed windows in spare time, unless <see cref="IsAutomated"/> is set. If possible, waits until no animation would
    /// stutter.
    /// </summary>
    private void CreatePostponedWindows(Stopwatch watch, TimeSpan due)
    {
        if (IsAutomated) return;

        busyFrames++;
        while ((!idleMonitor.IsMoving && due > watch.Elapsed) || busyFrames > MaxBusyFrames)
        {
            if (!stage.Scenes.CreateNext()) return;
            busyFrames = 0;
        }
    }

    /// <returns>
    /// Whether the next frames keep their schedule. If false, the caller schedules them from the current time, so that the window does not
    /// make up for time lost by a slow frame.
    /// </returns>
    private bool Sleep(TimeSpan left)
    {
        if (left <= TimeSpan.Zero) return false;

        if (IsAutomated && !stage.IsPaused)
        {
            stage.MainThread.WaitForWork(left);
            return false;
        }

        // Input ends the sleep of an idle window immediately.
        if (stage.IsPaused || idleMonitor.IsIdle) return !SDL_WaitEventTimeout(null, (int)left.TotalMilliseconds);

        // A normal sleep can end up to 1.4 ms late, which would make one frame longer and the next one shorter.
        SDL_DelayPrecise((ulong)left.TotalNanoseconds);
        return true;
    }

    private void UpdateFocus()
    {
        bool takesText = stage.Input.Focus is { TakesText: true };
        if (takesText == SDL_TextInputActive(window)) return;

        if (takesText) SDL_StartTextInput(window);
        else SDL_StopTextInput(window);
    }

    /// <summary>Keeps the screen on, but only while the game is visible, so that the screen can lock when the game is minimized.</summary>
    private void KeepScreenAwake()
    {
        bool staysAwake = stage.Device.NeverSleep && !stage.IsPaused;
        if (staysAwake != SDL_ScreenSaverEnabled()) return;

        if (staysAwake) SDL_DisableScreenSaver();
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
        SKRectI changed = stage.Display.Render(isWindowActive: !idleMonitor.IsIdle);

        // A game keeps its full frame rate while something is animated. A tool may be open all day, so it becomes idle nevertheless.
        if (aspect is not null) idleMonitor.OnFrameShown(hasChanged: !changed.IsEmpty);
        if (changed.IsEmpty && !mustPresentAll) return;

        SDL_Surface* screen = SDL_GetWindowSurface(window);
        if (screen is null)
        {
            // Memory may be low for a moment, or the graphics device was lost. The next frame creates everything again.
            Require(hasPresented);
            SDL_DestroyWindowSurface(window);
            mustPresentAll = true;
            return;
        }

        if (mustPresentAll)
        {
            SDL_FillSurfaceRect(screen, null, SDL_MapSurfaceRGB(screen, 0x0C, 0x08, 0x06));
            changed = stage.Display.Frame.Info.Rect;
        }

        SDL_Rect shown = CopyTo(screen, changed);
        if (mustPresentAll) SDL_UpdateWindowSurface(window);
        else SDL_UpdateWindowSurfaceRects(window, &shown, 1);
        mustPresentAll = false;
        hasPresented = true;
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
