using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;

namespace Brassfold.Cinderlot.Model.Avanpost;

// This part manages the mission that the player is looking at, and the squad that he chooses for it.
public sealed partial class AvanpostModel
{
    public const int HeroesCount = Squads.Size;

    private readonly ModelItem<IAvailableMissionModel?> missionInfo = new(null);
    private readonly PendingRequest acceptingMissionInProcess = new(client);
    private readonly SquadSlots slots = new(HeroesCount);
    private ulong? reservedMissionId;

    public IReadOnlyModelItem<IAvailableMissionModel?> MissionInfo => missionInfo;

    public IReadOnlyModelItem<bool> AcceptingMissionInProcess => acceptingMissionInProcess;

    public IReadOnlyList<IReadOnlyModelItem<IHero?>> HeroesForReserve => slots;

    public int SelectedHeroPanelIndex { get; private set; }

    public HeroActivity[] AvailableHeroes { get; } = [HeroActivity.Free];

    public string ReservedKey => "expedition_merc_list_incar";

    public string AlreadyReservedKey => "expedition_merc_list_text_incar";

    public void GoToMissionInfo(IAvailableMissionModel mission)
    {
        missionInfo.Set(mission);
        ClearHeroes();
        windows.Event(AvailableMissionsState.ToMissionInfo);
    }

    public void ReserveMission()
    {
        IAvailableMissionModel? mission = missionInfo.Value;
        if (mission is not null && availableMissions.Contains(mission))
        {
            reservedMissionId = mission.Id;
            client.Session.ReserveMission(mission.Id);
            return;
        }

        // Closes the window of a mission that is no longer available. If the mission was reserved over the current connection, it can still
        // be started, so its window stays open.
        if (mission is null || mission.Id != reservedMissionId) windows.Event(ClosableState.CloseButton, requireTransition: false);
    }

    public void OpenChoosePanel(int index)
    {
        selectHeroesPanel.HeroesPanelContextInternal.Set(this);
        SelectedHeroPanelIndex = index;
        windows.Event(MissionInfoState.SelectHero);
    }

    public void SetHero(int index, IHero hero) => slots.Set(index, hero);

    public void RemoveHero(int index) => slots.RemoveAt(index);

    public void ClearHeroes() => slots.Clear();

    public void AcceptMission()
    {
        if (acceptingMissionInProcess || missionInfo.Value is not { } mission) return;
        if (availableMissions.FirstOrDefault(offered => offered.Id == mission.Id) is { } listed) availableMissions.Remove(listed);

        IHero[] squad = slots.Heroes;
        float rolesMet = MissionCrew.ShareMet(mission.RequireRoles, squad.Select(hero => hero.Role.Value));
        OxmireAnalytics.Report(() =>
            new PopularityMission(mission.Key, (int)mission.DurationTime.TotalMinutes, mission.Faction, rolesMet, FameLevel.Level));

        reservedMissionId = null;
        missionsLimitUsed.Value++;
        acceptingMissionInProcess.Set(true);
        client.Session.AcceptMission([.. squad.Select(hero => hero.Id)], string.Concat(squad.Select(Describe)));
        ClearHeroes();

        static string Describe(IHero hero) => $"\nHero id: {hero.Id}, hero power: {hero.Power.Value}\nCreature: "
            + string.Join(", ", hero.CreatureStats.Select(stat => $"{stat.Key} {stat.Value.Value}"));
    }

    public void AddActiveMission(ActiveMissionModel activeMissionModel)
    {
        activeMissions.Add(activeMissionModel);
        UpdateCompleteAllPrice?.Invoke();
        acceptingMissionInProcess.Set(false);
    }
}
