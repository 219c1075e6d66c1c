using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.View.Battle;

namespace Cinderlot.Client.View.Tests.Battle;

public sealed class FlightTests : BattleScreen
{
    [Theory]
    [InlineData("squad_surveyors")] // these enemies shoot
    [InlineData("squad_toadstools")] // these enemies spit
    [InlineData("squad_litter")] // these enemies run to the hero and bite
    public void The_animation_of_an_enemy_attack_reaches_the_hero_card_at_the_moment_of_the_hit(string squadKey)
    {
        List<float> distances = [];
        Field.Attack(squadKey).Auto();
        Game.RunUntil(() => Shown<BattleHeroCardView>().Length > 0);
        foreach (BattleHeroCardView card in Shown<BattleHeroCardView>())
        {
            card.ViewModel.Twitch += () => NoteDistance(card);
            card.ViewModel.MissedDamage += () => NoteDistance(card);
        }

        Game.RunUntil(() => distances.Count >= 6 || Field.IsDecided);

        Assert.NotEmpty(distances);
        Assert.All(distances, distance => Assert.InRange(distance, 0, 200));

        void NoteDistance(BattleHeroCardView card)
        {
            // Ignores damage that is not caused by an enemy's attack, such as poison.
            if (Field.Model.SelectedSkill.Value is null || Field.Model.CurrentActiveCreature.Value is not IFightEnemyCreatureModel) return;

            Component[] near = [.. Shown<FlightView>(), .. Shown<FightMonsterView>().Select(enemy => enemy.PersonRenderLayerSetter)];
            distances.Add(near.Min(each => card.Transform.PointToLocal(each.Transform.Position).Length()));
        }
    }
}
