using Microsoft.Extensions.Time.Testing;

namespace Cinderlot.Client.Model.Tests.Ads;

public class AdCooldownTests
{
    private readonly FakeTimeProvider clock = new(new DateTimeOffset(2030, 1, 1, 10, 0, 0, TimeSpan.Zero));
    private readonly AdCooldownModelInternal cooldowns;
    private readonly List<string> changes = [];

    public AdCooldownTests()
    {
        cooldowns = new AdCooldownModelInternal(clock);
        cooldowns.Init(["a", "b"]);
        cooldowns.OnCooldownChanged += (id, ready, end) => changes.Add(ready ? $"{id} ready" : $"{id} until {end:mm}");
    }

    [Fact]
    public void A_video_is_ready_when_both_its_own_and_the_shared_cooldown_have_ended()
    {
        cooldowns.UpdateCooldowns("a", Minute(5), Minute(2));
        cooldowns.UpdateCooldowns("a", Minute(4), Minute(2));
        Wait(minutes: 2);
        Assert.False(cooldowns.IsReady("a"));
        Wait(minutes: 3);

        Assert.Equal(["a until 05", "b until 02", "b ready", "a ready"], changes);
    }

    [Fact]
    public void The_shared_cooldown_applies_to_all_videos_until_the_next_login()
    {
        cooldowns.UpdateCooldowns("a", Minute(0), 0);
        cooldowns.UpdateCooldowns("b", Minute(3), Minute(3));
        Assert.Equal(["a until 03", "b until 03"], changes);

        cooldowns.Init(["a"]);
        Assert.True(cooldowns.IsReady("a"));
        Assert.Throws<InvalidOperationException>(() => cooldowns.IsReady("b"));
    }

    private static long Minute(int minute) => new DateTime(2030, 1, 1, 10, minute, 0).Ticks;

    private void Wait(int minutes)
    {
        clock.Advance(TimeSpan.FromMinutes(minutes));
        cooldowns.Tick();
    }
}
