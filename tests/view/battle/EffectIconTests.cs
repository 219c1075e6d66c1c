using Brassfold.Cinderlot.Model.Shared.Battle;
using Brassfold.Cinderlot.View.Battle;
using Brassfold.Cinderlot.ViewModel.Battle;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Battle;

public sealed class EffectIconTests
{
    [Theory]
    [InlineData("EffectIcons", 5)]
    [InlineData("FighterCard", 4)]
    public void The_most_important_effects_on_a_creature_have_icons_and_a_number_shows_how_many_others_there_are(string layout, int seats)
    {
        using var test = new TestWindow(layout, _ => { });
        var effects = new ModelItemList<ISkillEffectInstance>();
        var creature = Substitute.For<IFightCreatureViewModel>();
        creature.LastingSkillsEffects.Returns(effects);
        creature.SlowResistance.Returns(new ModelItem<decimal>(0));
        creature.ConsecutiveHealDebuff.Returns(new ModelItem<decimal>(0));
        creature.Alive.Returns(new ModelItem<bool>(true));
        var battle = Substitute.For<IBattleViewModel>();
        battle.CurrentEnrage.Returns(new ModelItem<EnrageParams?>(null));
        TimedSkillsView icons = test.Stage.Views<TimedSkillsView>().Single();
        icons.Setup(creature, battle);

        Add(EffectTypeEnum.Taunt);
        while (effects.Count < seats) Add(EffectTypeEnum.Buff);
        Assert.Equal((seats, ""), Look());

        for (int more = 0; more < 3; more++) Add(EffectTypeEnum.Buff);
        Assert.Equal((seats - 1, "+4"), Look());
        Sprite taunting = test.Stage.Resources.Load<Sprite>("kit/effect_taunt")!;
        Assert.Contains(icons.GetAllInChildren<TimedSkillView>(), icon => icon.IsShown() && icon.Get<Image>()!.Sprite == taunting);

        void Add(EffectTypeEnum type)
        {
            var effect = Substitute.For<ISkillEffectInstance>();
            effect.EffectType.Returns(type);
            effect.DamageType.Returns(StatType.Strength);
            effects.Add(effect);
        }

        (int Signs, string Number) Look()
        {
            test.Stage.RunFor(0.1);
            test.Stage.Picture($"effects-{layout}-{effects.Count}");
            return (icons.GetAllInChildren<TimedSkillView>().Count(icon => icon.IsShown()),
                string.Concat(icons.GetAllInChildren<TextLabel>().Where(label => label.IsShown()).Select(label => label.Text)));
        }
    }
}
