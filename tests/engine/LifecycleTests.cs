/*
 * Drives a Stage step by step and checks when callbacks, events, coroutines and code from other
 * threads run. Most of the order checks write words into one shared list and compare it with the
 * expected sequence. Probe writes a word for each lifecycle callback, and Scripted runs an action
 * that a test supplies. No frame passes unless a test asks for it with Step, RunFrames, RunFor or
 * RunUntil, so the records do not depend on the speed of the computer.
 */
using System.Collections;
using System.Globalization;

namespace Cinderlot.Engine.Tests;

public sealed class LifecycleTests
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so the list starts empty.
    /// </summary>
    private readonly List<string> calls = [];

    /// <summary>
    /// In "frame destroy frame frame", the object still gets its callbacks in the second frame, is
    /// hidden and destroyed at the end of it, and gets nothing in the third. "started" waits for
    /// the first frame in which the probe is enabled and comes only once. An object that was never
    /// active is destroyed without "hidden".
    /// </summary>
    [Theory]
    [InlineData(true, "", "inject created shown")]
    [InlineData(true, "frame frame", "inject created shown started frame late frame late")]
    [InlineData(true, "frame off frame on frame", "inject created shown started frame late hidden shown frame late")]
    [InlineData(true, "disable frame enable frame", "inject created shown hidden shown started frame late")]
    [InlineData(true, "frame pause resume", "inject created shown started frame late paused resumed")]
    [InlineData(true, "frame destroy frame frame", "inject created shown started frame late frame late hidden destroyed")]
    [InlineData(true, "destroy-now frame", "inject created shown hidden destroyed")]
    [InlineData(true, "remove-now frame unload frame", "inject created shown hidden destroyed")]
    [InlineData(true, "unload frame", "inject created shown hidden destroyed")]
    [InlineData(false, "frame", "inject")]
    [InlineData(false, "disable on frame", "inject created")]
    [InlineData(false, "unload frame", "inject destroyed")]
    public void The_lifecycle_callbacks_of_an_object_are_called_in_the_right_order(bool active, string script, string expected)
    {
        using var stage = new Stage();
        Probe probe = null!;
        stage.Scenes.Define("Town", scene =>
        {
            probe = scene.AddRoot("probe").Add<Probe>();
            // Set while the scene is being defined, before any callback, so an inactive probe gets
            // only its dependencies.
            probe.Owner.Active = active;
        });
        stage.Start(null, Installer.Of(game => game.BindInstance(calls)));
        stage.Scenes.LoadAsync("Town");
        // Completes the loading without running a frame, so "started" and "frame" can come only
        // from the steps of the script.
        stage.Scenes.FinishOperations();

        // Must be built after loading: entries such as probe.Owner.Destroy read the probe at once,
        // and it is null until the scene has been created.
        var steps = new Dictionary<string, Action>
        {
            ["frame"] = () => stage.Step(0.001),
            ["on"] = () => probe.Owner.SetActive(true),
            ["off"] = () => probe.Owner.SetActive(false),
            ["enable"] = () => probe.Enabled = true,
            ["disable"] = () => probe.Enabled = false,
            ["pause"] = () => stage.SetPaused(true),
            ["resume"] = () => stage.SetPaused(false),
            ["destroy"] = probe.Owner.Destroy,
            ["destroy-now"] = probe.Owner.DestroyNow,
            ["remove-now"] = probe.DestroyNow,
            ["unload"] = () => stage.Scenes.UnloadAsync("Town"),
        };
        foreach (string step in script.Split(' ', StringSplitOptions.RemoveEmptyEntries)) steps[step]();

        Assert.Equal(expected, string.Join(' ', calls));
    }

    [Fact]
    public void An_exception_in_a_callback_is_logged_and_other_callbacks_still_run()
    {
        using var stage = new Stage();
        stage.Logger.Received += (condition, _, type) => calls.Add($"{type} {condition}");
        new SceneObject("broken").Add<Scripted>().Late = () => throw new InvalidOperationException("no");
        // The card is created outside a scene, so the test calls Initialize itself. Words that the
        // probe records before this call go into its private list and are missing from the
        // expected ones.
        new SceneObject("maker").Add<Scripted>().Late = () => new SceneObject("card").Add<Probe>().Initialize(calls);

        stage.RunFrames();

        Assert.Equal(["Exception InvalidOperationException: no", "inject", "started"], calls);
    }

    [Fact]
    public void A_destroyed_object_counts_as_missing_immediately_but_is_removed_at_the_end_of_the_frame()
    {
        using var stage = new Stage();
        var list = new SceneObject("list");
        // The variable holds the component on "label", a child of "row". Destroying the parent
        // must therefore make the child count as missing too.
        Scripted row = new SceneObject("label", new SceneObject("row", list.Transform).Transform).Add<Scripted>();

        row.Transform.Parent!.Owner.Destroy();
        Assert.False(row.Exists());
        Assert.Single(list.Transform.Children);

        stage.RunFrames();
        Assert.Empty(list.Transform.Children);
    }

    [Fact]
    public void The_close_button_quits_only_if_the_game_allows_it()
    {
        using var stage = new Stage();
        stage.MayClose = () => false;
        stage.Close();
        Assert.False(stage.WantsToQuit);

        // Without a handler, nothing objects to closing.
        stage.MayClose = null;
        stage.Close();
        Assert.True(stage.WantsToQuit);
    }

    [Fact]
    public void The_event_for_a_loaded_scene_is_raised_after_its_objects_have_received_their_dependencies()
    {
        using var stage = new Stage();
        stage.Scenes.Define("Map", scene => scene.AddRoot("probe").Add<Probe>());
        stage.Scenes.SceneLoaded += scene => calls.Add(scene.Name);
        stage.Start(null, Installer.Of(game => game.BindInstance(calls)));

        SceneOperation load = stage.Scenes.LoadAsync("Map");
        Assert.False(load.IsDone);
        stage.Step(0.001);

        // "Map" stands after "shown" and before "started": handlers of the event find objects that
        // are ready but have not yet run a frame.
        Assert.Equal("inject created shown Map started frame late", string.Join(' ', calls));
    }

    [Fact]
    public void Asynchronous_code_continues_on_the_main_thread_after_an_await()
    {
        using var stage = new Stage();
        Assert.Equal((Environment.CurrentManagedThreadId, stage), stage.RunUntil(Travel()));

        static async Task<(int, Stage)> Travel()
        {
            // Leaves the main thread for certain. Without the stage's own context, the next line
            // could run on a thread of the pool.
            await Task.Run(() => Thread.Sleep(1));
            return (Environment.CurrentManagedThreadId, Stage.Current);
        }
    }

    [Fact]
    public void Code_that_another_thread_sends_to_the_main_thread_uses_the_culture_of_the_main_thread()
    {
        using var stage = new Stage();
        // Two separate objects for the same culture are used, and Assert.Same compares references,
        // so a mix-up is noticed although both have the same name.
        var game = new CultureInfo("");
        CultureInfo.CurrentCulture = game;
        Assert.Same(game, stage.RunUntil(Task.Run(Send)));

        CultureInfo? Send()
        {
            CultureInfo.CurrentCulture = new CultureInfo("");
            CultureInfo? events = null;
            // Send returns only after the main thread has run the delegate, so the variable is set
            // before it is read. RunUntil keeps the main thread working in the meantime.
            stage.MainThread.Send(_ => events = CultureInfo.CurrentCulture, null);
            return events;
        }
    }

    /// <summary>
    /// The steps are counted in game time: 0.045 s at speed 2 are 0.09 s and give 4 steps. A pause
    /// of 60 s is cut to 5 steps.
    /// </summary>
    [Theory]
    [InlineData(1, 0.05, 2)]
    [InlineData(2, 0.045, 4)]
    [InlineData(1, 60, 5)]
    public void The_number_of_fixed_time_steps_per_frame_depends_on_the_game_speed_and_is_limited(float scale, double seconds, int steps) =>
        Assert.Equal(steps, new FrameClock { Scale = scale }.Advance(seconds));

    [Fact]
    public void A_coroutine_waits_in_game_time_and_ends_when_its_object_is_destroyed()
    {
        using var stage = new Stage();
        Scripted host = new SceneObject("host").Add<Scripted>();
        // At this speed a wait of 1 s takes 0.5 s of running. After 0.45 s only "first" is there,
        // after 0.55 s "second" as well, and "third" would follow at about 1 s if the host still
        // existed.
        stage.Clock.Scale = 2;

        host.StartRoutine(Steps());
        stage.RunFor(0.45);
        Assert.Equal(["first"], calls);

        stage.RunFor(0.1);
        host.Owner.DestroyNow();
        stage.RunFor(1);
        Assert.Equal(["first", "second"], calls);

        IEnumerator Steps()
        {
            foreach (string step in new[] { "first", "second", "third" })
            {
                calls.Add(step);
                yield return new WaitSeconds(1);
            }
        }
    }

    private sealed class Scripted : Behaviour
    {
        public Action? Late { get; set; }

        protected override void OnLateFrame() => Late?.Invoke();
    }

    private sealed class Probe : Behaviour
    {
        /// <summary>
        /// Catches the words recorded before Initialize replaces it with the list of the test.
        /// </summary>
        private List<string> calls = [];

        [Inject]
        public void Initialize(List<string> record) => (calls = record).Add("inject");

        protected override void OnCreated() => calls.Add("created");

        protected override void OnShown() => calls.Add("shown");

        protected override void OnStarted() => calls.Add("started");

        protected override void OnFrame() => calls.Add("frame");

        protected override void OnLateFrame() => calls.Add("late");

        protected override void OnPauseChanged(bool paused) => calls.Add(paused ? "paused" : "resumed");

        protected override void OnHidden() => calls.Add("hidden");

        protected override void OnDestroyed() => calls.Add("destroyed");
    }
}
