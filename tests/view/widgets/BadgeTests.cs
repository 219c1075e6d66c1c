/*
 * Checks that each badge layout follows its INewNotificationViewModel. The test clones the layout
 * onto a card, connects it to a substitute and then switches one shared ModelItem on and off.
 */
using Brassfold.Cinderlot.ViewModel.NewNotification;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Widgets;

public sealed class BadgeTests
{
    [Theory]
    [InlineData("NewBadge")]
    [InlineData("FingerBadge")]
    [InlineData("DotBadge")]
    [InlineData("PlaceBadge")]
    [InlineData("RecruitBadge")]
    public void A_badge_is_visible_only_while_there_is_something_new(string layout)
    {
        using var test = new TestWindow("Well", _ => { });
        test.SetLanguage("Russian");
        var card = new WidgetGrid(test.Stage, 300, 150).Add<Image>("ListRow");
        NewNotificationView badge = test.Stage.Resources.Load<NewNotificationView>(layout)!.CloneChild(card.Transform);
        var isNew = new ModelItem<bool>(false);
        var news = Substitute.For<INewNotificationViewModel>();
        // The badge receives this very ModelItem, so later Set calls reach it.
        news.Value.Returns(isNew);

        badge.Initialize(news);
        Assert.False(IsDrawn());

        isNew.Set(true);
        test.Stage.Picture($"badge-{layout}");
        Assert.True(IsDrawn());

        isNew.Set(false);
        // No frame runs after the change, so the badge has to react at once.
        Assert.False(IsDrawn());

        bool IsDrawn() => badge.GetAllInChildren<Graphic>().Any(piece => piece.Enabled && piece.IsShown());
    }
}
