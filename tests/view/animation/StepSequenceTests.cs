/*
 * Checks animation paths, the delayed command queue and the easing functions against a clock that
 * the tests move by hand. Each stage step advances the time, and the following Update or Service
 * call lets the tested object react to it. Callbacks write into a list, whose content and order
 * are then compared. The class also serves as the semaphore that pauses a timed path.
 */
namespace Cinderlot.Client.View.Tests.Animation;

public sealed class StepSequenceTests : IDisposable, ISemaphore
{
    private readonly Stage stage = new();
    private readonly List<string> received = [];

    /// <summary>
    /// Read by the path that receives this instance as its semaphore. The test sets it before each
    /// frame.
    /// </summary>
    public bool Wait { get; private set; }

    [Theory]
    [InlineData(Statuses.Next, "next")]
    [InlineData(Statuses.NextImmediately, "next second finish success")]
    [InlineData(Statuses.Loop, "next")]
    [InlineData(Statuses.Error, "error finish")]
    [InlineData(Statuses.Wait, "")]
    public void The_status_that_an_animation_step_returns_decides_whether_the_next_step_runs_in_the_same_frame(
        Statuses status, string expected)
    {
        ContinuesPath path = new ContinuesPath().Add(() => status).Add(() => received.Add("second"));
        path.OnNext += _ => received.Add("next");
        path.OnError += _ => received.Add("error");
        path.OnFinish += _ => received.Add("finish");
        path.OnSuccess += _ => received.Add("success");

        // A single update, so "second" appears only if the first step's status lets the path go on
        // within the same frame.
        path.Update();

        Assert.Equal(expected, string.Join(' ', received));
    }

    [Fact]
    public void The_progress_of_a_timed_animation_step_stops_during_a_pause_and_ends_at_exactly_1()
    {
        List<float> progress = [];
        ContinuesPath path = new ContinuesPathWithDelay(this).Add(0.5f, progress.Add);

        foreach (bool paused in new[] { false, true, false, false })
        {
            Wait = paused;
            stage.Step(0.25);
            path.Update();
        }

        // Four frames give three values: 0.25 s of 0.5 s is half, the paused frame reports the
        // same half again, the third completes the step, and the fourth finds nothing left to run.
        Assert.Equal([0.5f, 0.5f, 1], progress);
    }

    [Fact]
    public void A_short_animation_shows_at_least_three_steps_even_at_a_low_frame_rate()
    {
        List<float> progress = [];
        ContinuesPath path = new ContinuesPath().AddInSight(0.125f, progress.Add);

        while (path.Count > 0)
        {
            stage.Step(0.25);
            path.Update();
        }

        // One frame of 0.25 s is already longer than the 0.125 s of the animation. It still
        // advances by only a third per frame and does not jump to the end.
        Assert.Equal([0.333f, 0.667f, 1], progress.Select(share => MathF.Round(share, 3)));
    }

    [Fact]
    public void An_animation_is_still_smooth_after_the_game_has_run_for_forty_days()
    {
        // The scale makes one step of 0.25 s last 3,456,000 s, which is forty days. A float of
        // that size has a resolution of only 0.25 s, so steps of 0.1 s would be lost in it.
        stage.Clock.Scale = 40 * 24 * 60 * 60 * 4;
        stage.Step(0.25);
        stage.Clock.Scale = 1;
        List<float> progress = [];
        ContinuesPath path = new ContinuesPath().Add(0.5f, progress.Add);

        while (path.Count > 0)
        {
            stage.Step(0.1);
            path.Update();
        }

        Assert.Equal([0.2f, 0.4f, 0.6f, 0.8f, 1], progress.Select(share => MathF.Round(share, 3)));
    }

    [Fact]
    public void Each_queued_command_waits_for_the_configured_delay_after_the_previous_one()
    {
        var manager = new CommandExecutionManagerWithDelay(0.4f);
        foreach (string name in new[] { "a", "b", "c" }) manager.ExecuteCommand(() => received.Add($"{name} {Time.Now}"));

        for (int frame = 0; frame < 5; frame++)
        {
            stage.Step(0.25);
            manager.Service();
        }

        // "a" runs at once, before the first step. "b" is due at 0.4 and runs in the frame at 0.5;
        // "c" is due at 0.9 and runs at 1. The 0.5 is interpolated so that its decimal separator
        // matches the current culture.
        Assert.Equal(["a 0", $"b {0.5}", "c 1"], received);
    }

    [Fact]
    public void Every_easing_function_starts_at_0_and_ends_at_1() => Assert.All(Enum.GetValues<Easings.Functions>(), function =>
    {
        Assert.Equal(0, Easings.Interpolate(0, function), 0.001);
        Assert.Equal(1, Easings.Interpolate(1, function), 0.001);
        // Functions that ease in and out change their formula in the middle. The two halves must
        // meet there without a jump.
        Assert.Equal(Easings.Interpolate(0.499999f, function), Easings.Interpolate(0.5f, function), 0.01);
    });

    [Fact]
    public void Easing_functions_calculate_a_value_from_the_elapsed_time_and_the_duration()
    {
        // The arguments are elapsed time, start, change and duration: 10 + 30 * (5 / 10)² = 17.5.
        // The third one is the change and not the end value, which would give 15.
        Assert.Equal(17.5, Easings.QuadEaseIn(5.0, 10, 30, 10), 0.0001);
        Assert.Equal(0.765625, Easings.BounceEaseOut(0.5, 0, 1, 1), 0.0001);
        // Elastic and back easing leave the range between start and end on purpose, here above 1
        // and below 0, so results must not be clamped.
        Assert.Equal(1.25, Easings.ElasticEaseOut(0.1, 0, 1, 1), 0.0001);
        Assert.Equal(-0.0876975, Easings.BackEaseIn(0.5, 0, 1, 1), 0.0001);
    }

    public void Dispose() => stage.Dispose();
}
