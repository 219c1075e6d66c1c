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
        using var bench = new WindowBench("Well", _ => { });
        bench.Speak("Russian");
        var card = new Shelf(bench.Stage, 300, 150).Put<Image>("ListRow");
        NewNotificationView badge = bench.Stage.Resources.Load<NewNotificationView>(layout)!.CloneChild(card.Transform);
        var isNew = new ModelItem<bool>(false);
        var news = Substitute.For<INewNotificationViewModel>();
        news.Value.Returns(isNew);

        badge.Initialize(news);
        Assert.False(IsDrawn());

        isNew.Set(true);
        bench.Stage.Picture($"badge-{layout}");
        Assert.True(IsDrawn());

        isNew.Set(false);
        Assert.False(IsDrawn());

        bool IsDrawn() => badge.GetAllInChildren<Graphic>().Any(piece => piece.Enabled && piece.IsShown());
    }
}
