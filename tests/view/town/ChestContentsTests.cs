using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.View.DailyQuests;
using Brassfold.Cinderlot.ViewModel.DailyQuests;

namespace Cinderlot.Client.View.Tests.Town;

public sealed class ChestContentsTests
{
    [Fact]
    public void A_click_on_a_button_outside_the_popup_with_the_contents_of_a_chest_closes_the_popup_and_presses_the_button()
    {
        using TestClient game = TownVisit.Enter();
        RewardPopupView popup = game.Stage.Resources.Open("ChestContents").GetInChildren<RewardPopupView>()!;
        IDailyChestViewModel chest = game.Get<IDailyRewardsDayViewModel>().Chests[^1];
        Rect screen = popup.RectTransform.WorldRect;

        chest.OnClick(new(screen.Max.X - screen.Width / 20, screen.Center.Y, 0));
        game.Stage.RunFor(0.1);
        game.Stage.Picture("chest-contents");

        Rect[] cells = [.. popup.Owner.GetAllInChildren<CellContentView>().Where(cell => cell.IsShown()).Select(Place)];
        Assert.Equal(chest.Contents.Count, cells.Length);
        Assert.All(cells, cell => Assert.True(cell.Max.X < screen.Max.X && cell.Max.Y < screen.Center.Y));

        game.TapImage("cog");

        Assert.Equal(0, popup.Get<CanvasGroup>()!.Alpha);
        Assert.IsType<SettingsState>(game.Window);

        static Rect Place(CellContentView cell) => cell.RectTransform.WorldRect;
    }
}
