using Brassfold.Cinderlot.Model.Shared.Battle;

namespace Brassfold.Cinderlot.Model.Battle;

internal sealed class BattleSounds(ISoundManagerReceiver soundManager) : ISoundEventSource
{
    // For each of these texts, all effects whose key begins with it share one sound.
    private static readonly string[] SharedSounds = ["fx_buff", "fx_debuff"];

    public void SubscribeTo(IBattleProcessor<IFighterModel> battle)
    {
        battle.OnSkillApplied += PlayEffect;
        battle.OnSkillMissed += () => Play(AllSounds.Play.Combatvfx.CombatHitMiss);
        battle.OnSkillWarded += () => Play(AllSounds.Play.Combatvfx.FxWardTriggered);
    }

    public void PlayHitTaken() => Play(AllSounds.Play.Combatvfx.CombatHitTaken);

    public void PlayAttack(IFighterModel creature) => Play($"play_combat_character_{creature.CreatureModel.AppearanceKey}_attack_1");

    public void PlayEffect(string vfxKey)
    {
        if (vfxKey is null or "" or "None") return;

        Play("play_combat_" + (Array.Find(SharedSounds, kind => vfxKey.StartsWith(kind, StringComparison.Ordinal)) ?? vfxKey));
    }

    private void Play(string eventId) => soundManager.RaiseEvent(this, eventId);
}
