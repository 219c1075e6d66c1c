using Brassfold.Cinderlot.Model.Shared.Battle;
using Brassfold.Cinderlot.View.Battle;
using Brassfold.Cinderlot.ViewModel.Battle;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Battle;

public sealed class EffectSignTests
{
    [Theory]
    [InlineData("EffectSigns", 236)]
    [InlineData("FighterCard", 186)]
    public void Every_effect_has_its_sign_and_a_crowd_of_them_moves_together(string layout, float room)
    {
        using var bench = new WindowBench(layout, _ => { });
        var effects = new ModelItemList<ISkillEffectInstance>();
        var creature = Substitute.For<IFightCreatureViewModel>();
        creature.LastingSkillsEffects.Returns(effects);
        creature.SlowResistance.Returns(new ModelItem<decimal>(0));
        creature.ConsecutiveHealDebuff.Returns(new ModelItem<decimal>(0));
        creature.Alive.Returns(new ModelItem<bool>(true));
        var battle = Substitute.For<IBattleViewModel>();
        battle.CurrentEnrage.Returns(new ModelItem<EnrageParams?>(null));

        TimedSkillsView signs = bench.Stage.Views<TimedSkillsView>().Single();
        signs.Setup(creature, battle);
        foreach (int count in (int[])[3, 7])
        {
            while (effects.Count < count)
            {
                var effect = Substitute.For<ISkillEffectInstance>();
                effect.EffectType.Returns(EffectTypeEnum.Buff);
                effect.DamageType.Returns(StatType.Strength);
                effects.Add(effect);
            }

            bench.Stage.RunFor(0.1);
            bench.Stage.Picture($"effects-{layout}-{count}");
            RectTransform[] shown =
                [.. signs.GetAllInChildren<TimedSkillView>().Where(sign => sign.IsShown()).Select(sign => sign.RectTransform)];
            Assert.Equal(count, shown.Length);
            Assert.All(shown, sign => Assert.True(Math.Abs(sign.AnchoredPosition.X) + Math.Abs(sign.AnchoredPosition.Y) <= room));
        }
    }
}
