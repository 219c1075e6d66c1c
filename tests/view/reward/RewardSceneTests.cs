using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.View.Reward;

namespace Cinderlot.Client.View.Tests.Reward;

public sealed class RewardSceneTests : IDisposable
{
    private readonly TestClient game = TestClient.Watch(seed => seed.Veteran());

    private bool IsListed => game.Stage.Views<CommonRewardView>().Single().IsShown();

    [Theory]
    [InlineData("chest_gavels_own", "chest_open", typeof(ChestRewardAnimationView))]
    [InlineData("no_such_chest", "chest_open", typeof(ChestRewardAnimationView))] // the game has no image for this chest either
    [InlineData("salvage_fuel_2", "none", typeof(RecycleRewardAnimationView))]
    [InlineData("", "", typeof(RecycleRewardAnimationView))]
    public void The_animation_for_recycling_or_opening_a_chest_is_shown_before_the_list_of_received_items(
        string chest, string opens, Type scene)
    {
        IItem item = chest == ""
            ? new CraftItem(1, "material_plate_common", 1, RarityEnum.Common, 1)
            : new ChestItem(1, chest, 1, RarityEnum.Epic, 1, chest, opens);
        Give(new(RewardSourceEnum.Recycle) { TitleItem = item, Currency = [new CurrencyInfo(CurrencyEnum.Soft, 25)] });

        game.Stage.RunFor(1.5);
        game.Stage.Picture($"scene-{scene.Name}-{chest}");
        Assert.Equal([scene], from view in game.Stage.Views<DefaultAnimatedView>() where view.IsShown() select view.GetType());
        game.Stage.RunFor(0.7);
        Assert.True(IsListed);
    }

    [Theory]
    [InlineData(false, 2.2, 2.4)]
    [InlineData(true, 0.2, 0.3)]
    public void The_animation_after_the_purchase_of_a_gem_pack_ends_automatically_or_with_a_click(
        bool presses, double earliest, double latest)
    {
        game.Get<IMainStateMachine>().Event(DowntownState.OpenShop);
        game.Settle();
        IHardOffer pack = game.Get<IShopModel>().HardOffers[0];
        var goods = new Msg.ConsumeOfferResultMessage { AddedCurrencies = { [(int)CurrencyEnum.Hard] = 70 } };
        ((ClientSession)game.Session).ProcessConsumeOfferResult(new Consumation(pack.Id, Removed: false, goods));
        game.RunUntil(() => game.Stage.Views<HardOfferRewardAnimationView>().Single().IsShown());

        if (presses)
        {
            game.Stage.RunFor(0.5);
            game.Stage.Click(new System.Numerics.Vector2(100, 100));
        }

        game.Stage.RunFor(earliest - 0.05);
        Assert.False(IsListed);
        game.Stage.RunFor(latest - earliest + 0.05);
        Assert.True(IsListed);
    }

    [Fact]
    public void The_reward_of_a_subscription_is_shown_only_after_the_player_has_clicked_the_parcel()
    {
        Give(new(RewardSourceEnum.Subscription) { Currency = [new CurrencyInfo(CurrencyEnum.Hard, 10)] });
        game.Stage.RunFor(60);
        game.Stage.Picture("scene-parcel");
        Assert.False(IsListed);

        game.Stage.Click(new System.Numerics.Vector2(100, 100));
        game.Stage.RunFor(0.7);
        game.Stage.Picture("scene-parcel-open");
        game.Stage.RunFor(0.6);
        Assert.True(IsListed);
        game.Stage.RunFor(1);
        game.Stage.Tap("general_take");
        Assert.IsType<DowntownEntryState>(game.Window);
    }

    public void Dispose() => game.Dispose();

    private void Give(RewardArgs reward)
    {
        game.Get<IRewardModel>().AddRewardToQueue(reward);
        game.Get<IAccessibilityStatesModel>().TryOpen();
    }
}
