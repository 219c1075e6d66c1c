using Brassfold.Cinderlot.View.Timer;
using Brassfold.Cinderlot.ViewModel.Timer;
using Microsoft.Extensions.Time.Testing;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Widgets;

public sealed class TimerTests : IDisposable
{
    private readonly TestWindow test = new("Well", _ => { });
    private readonly FakeTimeProvider clock = new();

    public void Dispose() => test.Dispose();

    [Theory]
    [InlineData(TimerView.TimerShowType.Short, "English", "03:42:10")]
    [InlineData(TimerView.TimerShowType.Full, "English", "3h 42m")]
    [InlineData(TimerView.TimerShowType.Full, "Russian", "3\u00A0ч 42\u00A0мин")]
    public void A_countdown_is_replaced_by_a_text_when_its_time_is_up(TimerView.TimerShowType type, string language, string text)
    {
        test.SetLanguage(language);
        var view = new WidgetGrid(test.Stage, 260, 56).Add<TimerView>("Countdown");
        view.ShowType = type;
        view.TimeLeftZero = "Ready";
        view.Initialize(new TimerViewModel(new TimerModel(clock, TimeSpan.FromHours(6))));

        Pass(new TimeSpan(2, 17, 50));
        test.Stage.Picture($"countdown-{type}-{language}");
        Assert.Equal([text], view.Words());

        Pass(new TimeSpan(3, 42, 9) + TimeSpan.FromSeconds(0.4));
        Assert.Equal(["Ready"], view.Words());
    }

    [Theory]
    [InlineData(false, false, true)]
    [InlineData(true, false, false)]
    [InlineData(true, true, true)]
    public void A_countdown_ends_when_its_time_is_up_unless_it_is_paused(bool paused, bool updateWhilePaused, bool isFinished)
    {
        bool finished = false;
        var view = new WidgetGrid(test.Stage, 260, 56).Add<TimerView>("Countdown");
        view.UpdateWhilePaused = updateWhilePaused;
        view.Initialize(new TimerViewModel(new TimerModel(clock, TimeSpan.FromMinutes(1)), () => finished = true) { Paused = paused });

        Pass(TimeSpan.FromSeconds(59));
        Assert.False(finished);

        Pass(TimeSpan.FromSeconds(2));
        Assert.Equal(isFinished, finished);
    }

    [Theory]
    [InlineData(125, "02:05")]
    [InlineData(3725, "01:02:05")]
    public void The_countdown_shows_hours_only_if_at_least_one_hour_remains(float seconds, string text)
    {
        var interval = Substitute.For<ITimmerProgressCalculator>();
        interval.UpdateIntervalTimeDelta.Returns(new ModelItem<float>(seconds));
        interval.UpdateIntervalProgress.Returns(new ModelItem<float>(0.4f));
        var panel = new WidgetGrid(test.Stage, 600, 128).Add<TimerPanel>("IntervalPanel");

        panel.StartUp(interval, "expedition_merclist_onmission");
        test.Stage.Picture("interval");

        Assert.Equal(["On a job", text], panel.Words());
    }

    private void Pass(TimeSpan time)
    {
        clock.Advance(time);
        test.Stage.RunFrames(2);
    }
}
