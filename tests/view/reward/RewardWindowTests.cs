using System.Numerics;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.View.Reward;

namespace Cinderlot.Client.View.Tests.Reward;

public sealed class RewardWindowTests : IDisposable
{
    private readonly TestClient game = TestClient.Watch(seed => seed.Veteran());

    private Stage Stage => game.Stage;

    [Fact]
    public void Several_rewards_are_taken_one_after_another_and_Escape_does_not_skip_any()
    {
        Give(new(RewardSourceEnum.Avanpost)
        {
            Fame = 120,
            Faction = new Pair<string, int>("faction_horde", 5),
            FactionLevelReached = 6,
            Heroes = [game.Get<IHeroesContainer>().HeroesWithActivity.First().Hero],
            Items = [.. Enumerable.Range(1, 6).Select(Material)],
            Currency = [new CurrencyInfo(CurrencyEnum.Soft, 12500), new CurrencyInfo(CurrencyEnum.Hard, 15)],
            Resources = [new ResourceInfo(ResourceEnum.Fuel, 24), new ResourceInfo(ResourceEnum.Scrap, 180)],
        });
        Give(new(RewardSourceEnum.Quests) { Resources = [new ResourceInfo(ResourceEnum.Parts, 7)] });
        Stage.RunFor(1);
        Stage.Picture("reward");
        Assert.Equal(6, Stage.Views<CommonRewardView>().Single().GetAllInChildren<CellContentView>().Count);

        Stage.Press(Key.Escape);
        Stage.Tap("general_take");
        Stage.RunFor(1);
        Assert.Contains("+ 7", Stage.Texts());
        Assert.Contains("parts", Stage.Texts());
        Assert.DoesNotContain("+ 120", Stage.Texts());

        Stage.Tap("general_take");
        Assert.IsType<DowntownEntryState>(game.Window);
    }

    [Fact]
    public void A_double_click_does_not_take_the_next_reward_before_the_player_has_seen_it()
    {
        Give(new(RewardSourceEnum.Quests) { Resources = [new ResourceInfo(ResourceEnum.Parts, 7)] });
        Give(new(RewardSourceEnum.Quests) { Resources = [new ResourceInfo(ResourceEnum.Parts, 8)] });
        Stage.RunFor(1);
        Vector2 button = Stage.Labels().Single(label => label.Text == "Take").ScreenPoint();

        Stage.Click(button);
        Stage.RunFor(0.15);
        Stage.Click(button);
        Stage.RunFor(0.5);

        Assert.Contains("+ 8", Stage.Texts());
    }

    [Theory]
    [InlineData(false, 0.9)]
    [InlineData(true, 0.3)]
    public void The_player_can_skip_the_animation_for_a_recycled_item_with_a_click(bool taps, double seconds)
    {
        Give(new(RewardSourceEnum.Recycle) { TitleItem = Material(1), Resources = [new ResourceInfo(ResourceEnum.Scrap, 25)] });
        Stage.RunFor(1.5);
        Stage.Picture("reward-recycled");
        Assert.DoesNotContain("+ 25", Stage.Texts());

        if (taps) Stage.Click(new Vector2(100, 100));
        Stage.RunFor(seconds);

        Assert.Contains("+ 25", Stage.Texts());
    }

    [Fact]
    public void The_window_with_new_bonuses_of_an_item_stays_open_until_the_player_closes_it()
    {
        game.Get<IAddedStatsWindowModel>().AddStatsArgs(new(
            Material(1), [new Stat(StatType.Evasion, StatGroup.Rating, 3), new Stat(StatType.Speed, StatGroup.Multiplier, 2.5m)]));
        game.Get<IAccessibilityStatesModel>().TryOpen();
        Stage.RunFor(1);
        Stage.Picture("reward-stats");
        Assert.IsType<AddedStatsState>(game.Window);
        Assert.Contains("+ 3", Stage.Texts());
        Assert.Contains($"+ {2.5}%", Stage.Texts());

        Stage.Tap("general_button_ok");
        Assert.IsType<DowntownEntryState>(game.Window);
    }

    [Fact]
    public void A_special_colour_of_one_reward_window_is_not_used_for_the_next_reward()
    {
        TurningRays rays = Stage.Views<CommonRewardView>().Single().GetInChildren<TurningRays>()!;
        SceneObject source = SceneObject.WithRect("source", null);
        source.SetActive(false);
        source.Add<RewardWindowColorRecivier>().ReciveSpecialRewardColor = Color.Green;

        source.SetActive(true);
        Give(new(RewardSourceEnum.Quests) { Currency = [new CurrencyInfo(CurrencyEnum.Hard, 550)] });
        Give(new(RewardSourceEnum.Quests) { Fame = 1 });
        Stage.RunFor(1);
        Stage.Picture("reward-lone");
        Assert.Equal(Color.Green, rays.Color);

        Stage.Tap("general_take");
        Assert.NotEqual(Color.Green, rays.Color);
    }

    [Theory]
    [InlineData(RewardSourceEnum.Quests)]
    [InlineData(RewardSourceEnum.Recycle)]
    public void No_reward_window_opens_after_a_reconnect_if_the_reward_is_no_longer_available(RewardSourceEnum source)
    {
        Give(new(source) { Fame = 1 });
        game.Connection.Cut();
        game.RunUntil<IConnectionPendingState>();

        game.Get<IRewardModel>().Clear();
        game.RunUntil(() => game.Window is not IConnectionPendingState);
        Stage.RunFor(3);

        Assert.IsType<DowntownEntryState>(game.Window);
        Assert.False(Stage.Views<CommonRewardView>().Single().IsShown());
    }

    public void Dispose() => game.Dispose();

    private static IItem Material(int number) => new CraftItem((ulong)number, "material_plate_common", 1, (RarityEnum)(number % 6), number);

    private void Give(RewardArgs reward)
    {
        game.Get<IRewardModel>().AddRewardToQueue(reward);
        game.Get<IAccessibilityStatesModel>().TryOpen();
    }
}
