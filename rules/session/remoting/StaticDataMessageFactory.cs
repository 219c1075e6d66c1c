namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>Adds data to the snapshot that depends only on the tables and is the same for all players.</summary>
public static class StaticDataMessageFactory
{
    public static void Fill(Msg.PlayerInitData snapshot, IStuff stuff)
    {
        GlobalVariables balance = stuff.GlobalVariables;
        snapshot.LocationsCount = stuff.Get<DungeonsTable>().Count;
        snapshot.BattleConstants = GetBattleConstants(balance);
        snapshot.PvpEnergyCost = balance.Arena.ArenaAttentionCapCost;
        snapshot.PvpEnergyAddValueOnTick = balance.Arena.ArenaAttentionAmount;
        snapshot.CountryIntervalHours = balance.Shop.CountryIntervalHours;

        snapshot.NPCKeys.Add(
            stuff.Get<NPCKeys>().Select(row => new Msg.NPCKeysResponse(row.Key, row.IconKey, row.WelcomeLocalKey, row.LocalizationKey)));
        snapshot.NPCQuest.Add(
            stuff.Get<NPCQuest>().Select(row => new Msg.NPCQuestResponse(row.Npc, row.Location, row.QuestId, row.WelcomeMessageKey)));
        snapshot.DungeonBackgrounds.Add(
            stuff.Get<DungeonCombatBackgrounds>().Select(row => new Msg.DungeonBackgroundResponse(row.LocationKey, row.BackgoundKey)));
        snapshot.TalismanLevelStuff.Add(stuff.Get<TalismanLevels>().Select(row =>
            new Msg.TalismanLevelStuff(row.Level, row.Experience.ToDictionary(points => (int)points.Key, points => points.Value))));
    }

    private static Msg.BattleConstantsMessage GetBattleConstants(GlobalVariables balance)
    {
        var animations = balance.CombatAnimations;
        return new Msg.BattleConstantsMessage(
            deadHeroIconsAnimationDelay: animations.DeadHeroIconsAnimationDelay,
            moveHeroIconsToQueueEndDelay: animations.MoveHeroIconsToQueueEndDelay,
            markingIconsDelay: animations.MarkingIconsDelay,
            finalSortingDelay: animations.FinalSortingDelay,
            attackDelay: animations.AttackDelay,
            damageDisplaySpeed: animations.DamageDisplaySpeed,
            delayBetweenSkillVFX: animations.DelayBetweenSkillVFX,
            creatureIconOffsetDuration: animations.CreatureIconOffsetDuration,
            pointerSpeed: animations.PointerSpeed,
            combatFakeWaitMin: balance.Arena.CombatFakeWaitMin,
            combatFakeWaitMax: balance.Arena.CombatFakeWaitMax,
            skillTapTime: balance.Combat.SkillTapTime);
    }
}
