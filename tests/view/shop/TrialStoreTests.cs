using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.View.Reward;
using Brassfold.Cinderlot.View.Shop;
using Cinderlot.Client.View.Tests.Town;

namespace Cinderlot.Client.View.Tests.Shop;

public sealed class TrialStoreTests
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_reward_for_buying_a_gem_pack_shows_the_image_of_the_pack(string language)
    {
        using TestClient game = ConnectedStore.Play(seed => seed.Veteran().Named(), withScreens: true);
        game.Get<ISettingsModel>().SetLanguage(language);
        game.EnterShop().TapImage("cash");
        HardOfferView pack = game.Stage.Views<HardOfferView>().Last(tile => tile.IsShown());
        int gems = game.Gems;
        Assert.Contains("4400", pack.Words());

        game.Stage.Click(pack);
        game.Stage.RunFor(0.3);
        game.Stage.Tap("general_buy");
        game.RunUntil<RewardState>();
        game.Stage.RunFor(1.5);
        game.Stage.Picture($"pack-{language}");
        Sprite bucket = Helper.GetSprite("Textures/Shop/Product/Hard/ui_shop_product_gems_4_icon");
        Assert.Contains(
            game.Stage.Views<HardOfferRewardAnimationView>().Single().GetAllInChildren<Image>(),
            image => image.IsShown() && image.Sprite == bucket);

        game.Stage.RunFor(2);
        game.Stage.Picture($"pack-listed-{language}");
        Assert.DoesNotContain(game.Stage.Views<CommonRewardView>().Single().GetAllInChildren<TextLabel>(), label => label.IsCut);
        game.Stage.Tap("general_take");
        game.Stage.RunFor(2);
        Assert.IsType<ShopEntryState>(game.Window);
        Assert.Equal(gems + 4400, game.Gems);
        Assert.Contains("2200", pack.Words());
    }
}
