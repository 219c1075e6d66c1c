using Cinderlot.Engine.Platform;
using SDL;
using static SDL.SDL3;

namespace Cinderlot.Engine.Tests;

[Collection(nameof(SDL))]
public sealed unsafe class WindowTests
{
    [Fact]
    public void The_game_is_redrawn_while_the_player_resizes_the_window()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        using var test = new TestStage();
        using var window = new GameWindow(test.Stage, "Test", aspect: 9 / 16f);
        using var windows = SDL_GetWindows()!;
        SDL_SetWindowSize(windows[0], 1000, 640);
        long frame = test.Stage.Clock.Frame;

        // While the player drags the edge of the window, some systems do not return to the program, but only send this event. The game must
        // draw a frame when it arrives.
        var exposed = new SDL_Event();
        exposed.window.type = SDL_EventType.SDL_EVENT_WINDOW_EXPOSED;
        exposed.window.windowID = SDL_GetWindowID(windows[0]);
        exposed.window.data1 = 1;
        SDL_PushEvent(&exposed);

        Assert.Equal((360, 640), (test.Stage.Display.Width, test.Stage.Display.Height));
        Assert.Equal(frame + 1, test.Stage.Clock.Frame);
    }

    [Fact]
    public void A_picture_that_the_system_cannot_show_for_a_moment_is_shown_later()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        using var test = new TestStage(("layouts/Town.xml", "<Scene><Canvas><Image /></Canvas></Scene>"));
        using var window = new GameWindow(test.Stage, "Test", aspect: 9 / 16f);
        using var windows = SDL_GetWindows()!;
        int width, height;
        SDL_GetWindowSize(windows[0], &width, &height);
        window.ShowFrame();

        // No computer has enough memory for the pixels of such a window.
        SDL_SetWindowSize(windows[0], 1 << 30, 1 << 30);
        test.Stage.Scenes.LoadAsync("Town");
        window.ShowFrame();
        SDL_SetWindowSize(windows[0], width, height);
        window.ShowFrame();

        byte red, green, blue, alpha;
        SDL_ReadSurfacePixel(SDL_GetWindowSurface(windows[0]), width / 2, height / 2, &red, &green, &blue, &alpha);
        Assert.Equal((255, 255, 255), (red, green, blue));
    }

    [Fact]
    public void The_images_of_a_scene_are_freed_when_it_is_unloaded_and_loaded_again_when_it_returns()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        using var test = new TestStage(
            ("layouts/Town.xml", """<Scene><Canvas><Image sprite="kit/rays" /></Canvas></Scene>"""),
            ("layouts/Land.xml", """<Scene><Canvas><Image sprite="kit/wordmark" /></Canvas></Scene>"""));
        Stage stage = test.Stage;
        using var window = new GameWindow(stage, "Test", aspect: 9 / 16f);

        Travel(from: null, to: "Town");
        Travel(from: "Town", to: "Land");
        Assert.Equal((false, true), (IsInMemory("kit/rays"), IsInMemory("kit/wordmark")));

        stage.Scenes.LoadAsync("Town");
        stage.RunFrames();
        Assert.True(SpinWait.SpinUntil(() => IsInMemory("kit/rays"), TimeSpan.FromMinutes(1)));

        void Travel(string? from, string to)
        {
            if (from is not null) stage.Scenes.UnloadAsync(from);
            stage.Scenes.LoadAsync(to);
            window.ShowFrame();
            stage.Step(seconds: 10);
            RunFrames(window, stage);
        }

        bool IsInMemory(string picture) => stage.Resources.GetSprite(picture).IsPrepared;
    }

    [Fact]
    public void The_game_pauses_while_its_window_is_hidden()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        using var test = new TestStage();
        using var window = new GameWindow(test.Stage, "Test", aspect: 9 / 16f);
        using var windows = SDL_GetWindows()!;

        foreach (bool isHidden in (bool[])[true, false])
        {
            Assert.True(isHidden ? SDL_HideWindow(windows[0]) : SDL_ShowWindow(windows[0]));
            RunFrames(window, test.Stage);
            Assert.Equal(isHidden, test.Stage.IsPaused);
        }
    }

    [Fact]
    public void A_touch_ends_when_the_window_loses_the_focus()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        using var test = new TestStage();
        using var window = new GameWindow(test.Stage, "Test", aspect: 9 / 16f);
        RunFrames(window, test.Stage);
        test.Stage.Input.PressPointer(TestStage.At(20, 20), 1);
        RunFrames(window, test.Stage);
        Assert.Single(test.Stage.Input.Touches);

        var lost = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST };
        SDL_PushEvent(&lost);
        RunFrames(window, test.Stage);

        Assert.Empty(test.Stage.Input.Touches);
    }

    [Fact]
    public void The_screen_saver_is_disabled_only_while_the_window_is_visible()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        using var test = new TestStage();
        using var window = new GameWindow(test.Stage, "Test", aspect: 9 / 16f);
        using var windows = SDL_GetWindows()!;

        SDL_HideWindow(windows[0]);
        Assert.True(MayLock());
        test.Stage.Device.NeverSleep = true;
        Assert.True(MayLock());
        SDL_ShowWindow(windows[0]);
        Assert.False(MayLock());
        SDL_HideWindow(windows[0]);
        Assert.True(MayLock());

        bool MayLock()
        {
            RunFrames(window, test.Stage);
            return SDL_ScreenSaverEnabled();
        }
    }

    // Runs three frames, because SDL may deliver an event only in the second one. A time limit would not work, because a single frame can
    // exceed it on a busy machine.
    private static void RunFrames(GameWindow window, Stage stage)
    {
        for (int frame = 0; frame < 3; frame++) window.Run(seconds: stage.Clock.Real + 0.001);
    }
}
