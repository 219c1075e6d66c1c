using System.Diagnostics;
using System.Numerics;
using Cinderlot.Engine.Ui;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Cinderlot.Engine.Platform;

/// <summary>A native window that runs a stage: it hands over the input, steps the frames and shows the picture when that has changed.</summary>
public sealed unsafe class GameWindow : IDisposable
{
    private static readonly TimeSpan FrameLength = TimeSpan.FromSeconds(1 / 60.0);

    // A window that is put away still runs frames, so that the connection lives.
    private static readonly TimeSpan PausedFrameLength = TimeSpan.FromSeconds(0.1);

    private readonly Stage stage;
    private readonly float? aspect;
    private readonly SDL_Window* window;
    private readonly SDL_Renderer* renderer;
    private SDL_Texture* texture;
    private SDL_FRect picture;
    private Vector2 pixels;
    private bool mustPresent;

    /// <param name="aspect">The picture's width by its height, with dark bars where the window has another shape; null follows the window.</param>
    public GameWindow(Stage stage, string title, float? aspect)
    {
        (this.stage, this.aspect) = (stage, aspect);
        Require(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO));

        SDL_Rect desktop;
        int height = SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &desktop) ? Math.Min(1920, desktop.h * 9 / 10) / 16 * 16 : 960;
        const SDL_WindowFlags Flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        window = SDL_CreateWindow(title, (int)MathF.Round(height * (aspect ?? 1.5f)), height, Flags);
        Require(window is not null);
        renderer = SDL_CreateRenderer(window, (byte*)null);
        Require(renderer is not null);

        SDL_SetWindowMinimumSize(window, 270, 480);
        stage.Input.Clipboard = new SystemClipboard();
        FitPicture();
    }

    /// <summary>Runs until the window is closed, the stage wants to quit or the seconds are up.</summary>
    public void Run(double seconds = double.PositiveInfinity)
    {
        while (!stage.WantsToQuit && stage.Clock.Real < seconds)
        {
            long start = Stopwatch.GetTimestamp();
            SDL_Event happened;
            while (SDL_PollEvent(&happened)) Handle(happened);

            stage.Step();
            FollowFocus();
            if (!stage.IsPaused) Show();

            TimeSpan left = (stage.IsPaused ? PausedFrameLength : FrameLength) - Stopwatch.GetElapsedTime(start);
            if (left > TimeSpan.Zero) SDL_DelayNS((ulong)left.TotalNanoseconds);
        }
    }

    public void Dispose()
    {
        SDL_DestroyRenderer(renderer);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    private static void Require(bool success)
    {
        if (!success) throw new IOException($"The window could not be opened: {SDL_GetError()}");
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
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT: stage.Quit(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED: stage.SetPaused(true); break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED: stage.SetPaused(false); break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED: mustPresent = true; break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_RENDER_DEVICE_RESET: FitPicture(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE when input.Touches.Count == 0: input.MovePointer(InputSystem.Nowhere); break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when happened.motion.which != SDL_TOUCH_MOUSEID:
                input.MovePointer(MousePoint(happened.motion.x, happened.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP: Handle(happened.button); break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL: input.TurnWheel(new(happened.wheel.x, happened.wheel.y)); break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN: input.PressPointer(FingerPoint(happened.tfinger), FingerId(happened.tfinger)); break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION: input.MovePointer(FingerPoint(happened.tfinger), FingerId(happened.tfinger)); break;
            case SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                input.ReleasePointer(FingerPoint(happened.tfinger), FingerId(happened.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN: input.PressKey(StrokeOf(happened.key), happened.key.repeat); break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT: input.TypeText(happened.text.GetText() ?? ""); break;
        }
    }

    private void Handle(SDL_MouseButtonEvent button)
    {
        if (button.Button != SDLButton.SDL_BUTTON_LEFT || button.which == SDL_TOUCH_MOUSEID) return;
        if (button.down) stage.Input.PressPointer(MousePoint(button.x, button.y));
        else stage.Input.ReleasePointer(MousePoint(button.x, button.y));
    }

    private static int FingerId(SDL_TouchFingerEvent finger) => (int)((ulong)finger.fingerID & int.MaxValue);

    private Vector2 MousePoint(float x, float y) => ScreenPoint(new Vector2(x, y) * SDL_GetWindowPixelDensity(window));

    private Vector2 FingerPoint(SDL_TouchFingerEvent finger) => ScreenPoint(new Vector2(finger.x, finger.y) * pixels);

    private Vector2 ScreenPoint(Vector2 inWindow) => new(inWindow.X - picture.x, picture.y + picture.h - inWindow.Y);

    private void FollowFocus()
    {
        bool wanted = stage.Input.Focus is { TakesText: true };
        if (wanted != SDL_TextInputActive(window)) _ = wanted ? SDL_StartTextInput(window) : SDL_StopTextInput(window);
    }

    private void FitPicture()
    {
        int width, height;
        if (!SDL_GetWindowSizeInPixels(window, &width, &height) || width < 1 || height < 1) return;
        pixels = new(width, height);
        if (aspect is { } shape)
            (width, height) = (Math.Min(width, (int)MathF.Round(height * shape)), Math.Min(height, (int)MathF.Round(width / shape)));

        picture = new SDL_FRect { x = (int)(pixels.X - width) / 2, y = (int)(pixels.Y - height) / 2, w = width, h = height };
        stage.Display.Resize(width, height);
        if (texture is not null) SDL_DestroyTexture(texture);
        texture = null;
    }

    private void Show()
    {
        SKRectI changed = stage.Display.Render();
        SKBitmap frame = stage.Display.Frame;
        if (texture is null)
        {
            const SDL_PixelFormat BlueFirst = SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888;
            texture = SDL_CreateTexture(renderer, BlueFirst, SDL_TextureAccess.SDL_TEXTUREACCESS_STREAMING, frame.Width, frame.Height);
            Require(texture is not null);
            changed = frame.Info.Rect;
        }

        if (!changed.IsEmpty)
        {
            var area = new SDL_Rect { x = changed.Left, y = changed.Top, w = changed.Width, h = changed.Height };
            SDL_UpdateTexture(texture, &area, frame.GetAddress(changed.Left, changed.Top), frame.RowBytes);
        }
        else if (!mustPresent)
        {
            return;
        }

        SDL_FRect place = picture;
        SDL_SetRenderDrawColor(renderer, 0x0C, 0x08, 0x06, 0xFF);
        SDL_RenderClear(renderer);
        SDL_RenderTexture(renderer, texture, null, &place);
        SDL_RenderPresent(renderer);
        mustPresent = false;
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
