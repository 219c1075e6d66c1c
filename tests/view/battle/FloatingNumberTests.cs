using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Shared.Battle;
using Brassfold.Cinderlot.View.Battle;
using Brassfold.Cinderlot.ViewModel.Battle;
using Cinderlot.Client.View.Tests.Widgets;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Battle;

public sealed class FloatingNumberTests
{
    [Theory]
    [InlineData(-5, "critical")]
    [InlineData(5, "gain")]
    public void A_critical_effect_that_changes_no_health_yet_shows_whether_it_is_good(int value, string look)
    {
        using var test = new TestWindow("Well", _ => { });
        ChangeHealthView numbers = new WidgetGrid(test.Stage, 600, 900).Add<ChangeHealthView>("FloatingNumbers");
        var creature = Substitute.For<IFightCreatureViewModel>();
        var effects = new ModelItemWithoutCheck<IEffectTriggerInfo?>(null);
        creature.ParticlesTrigger.Returns(effects);
        creature.Alive.Returns(new ModelItem<bool>(true));
        numbers.Setup(creature, Substitute.For<IBattleViewModel>());

        creature.CriticalDamage += Raise.Event<Action>();
        var effect = Substitute.For<ISkillEffectInstance>();
        effect.SkillEffectValue.Returns(value);
        effects.Set(new EffectTriggerInfo("", effect));

        Assert.Equal(look, Assert.Single(numbers.GetAllInChildren<FloatingNumber>()).Owner.Name);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.05)]
    [InlineData(0.15)]
    public void The_texts_of_several_hits_in_a_row_do_not_overlap(double pause)
    {
        using var test = new TestWindow("Well", _ => { });
        ChangeHealthView numbers = new WidgetGrid(test.Stage, 600, 900).Add<ChangeHealthView>("FloatingNumbers");
        var creature = Substitute.For<IFightCreatureViewModel>();
        creature.Alive.Returns(new ModelItem<bool>(true));
        numbers.Setup(creature, Substitute.For<IBattleViewModel>());

        for (int blow = 0; blow < 3; blow++)
        {
            creature.MissedDamage += Raise.Event<Action>();
            test.Stage.RunFor(pause);
        }

        test.Stage.RunFor(0.15);
        float[] heights = [.. numbers.GetAllInChildren<FloatingNumber>().Select(number => number.ScreenPoint().Y).Order()];
        Assert.Equal(3, heights.Length);
        Assert.All(heights.Zip(heights.Skip(1)), pair => Assert.True(pair.Second - pair.First > 70, string.Join(' ', heights)));
    }
}
