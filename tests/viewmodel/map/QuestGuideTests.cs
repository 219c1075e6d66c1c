/*
 * Checks that the guide's arrow to a quest gives way to a tutorial that draws its own border
 * arrows. The map and the tutorial are substitutes, so the type of the tutorial's area is the only
 * thing that differs between the runs.
 */
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using NSubstitute;

namespace Brassfold.Cinderlot.Tests.ViewModel.Map;

public sealed class QuestGuideTests
{
    [Theory]
    [InlineData(AreaTypeEnum.FingerHighlighter, true)]
    [InlineData(AreaTypeEnum.BorderArrows, false)] // the text of the tutorial about moving the map would cover the arrow to the quest
    public void During_a_tutorial_an_arrow_points_to_the_first_quest_unless_the_tutorial_has_its_own_arrows(AreaTypeEnum area, bool isShown)
    {
        var marker = new Int2(3, 4);
        var map = Substitute.For<IMapViewModel>();
        map.CurrentLocation.Exists.Returns(true);
        map.CurrentLocation.DrawParams.Returns(
            new DrawMapParams("plains", default, default, default, default, default, default, new int[5, 5]));
        map.CurrentLocation.TutorialArrow.Returns(new ModelItem<Int2>(marker));
        // The goal is returned for any arguments, so the default passed here has no meaning.
        map.CurrentLocation.FindGoal(default).ReturnsForAnyArgs(marker);
        var target = Substitute.For<IOverlayArea>();
        target.Type.Returns(area);
        var tutorials = Substitute.For<ITutorialOverlayViewModel>();
        tutorials.MessageKey.Returns(new ModelItem<string?>("tutorial_map_s1"));
        ModelItemList<IOverlayArea> areas = [target];
        tutorials.Areas.Returns(areas);

        var guide = new QuestGuide(map, tutorials);
        // The guide is ticked once before its arrows are read.
        guide.Tick();

        // Both predicates reject everything, and no arrow to the car or home is expected.
        Assert.Equal(new VisibleArrows(isShown, ToCar: false, ToHome: false), guide.FindVisibleArrows(_ => false, _ => false));
    }
}
