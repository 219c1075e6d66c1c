using Brassfold.Cinderlot.Lib.Model.Quests;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    private QuestNotifier questNotifier = null!;

    // The IDs and keys of all options of the dialogue in which the player last selected an option.
    private string[] lastOptions = [];

    [RemotingMethod(nameof(Calls.SetQuestDowntownEntry))]
    public void SetQuestDowntownEntry()
    {
        QuestInfos infos = modelPlayer.Quests.DowntownEntered();
        infos.HasDownTown = true;
        ProcessAndSend(infos);
    }

    [RemotingMethod(nameof(Calls.SetQuestDialogueOption))]
    public void SetQuestDialogueOption(string optionID)
    {
        // Ignores an option of the last dialogue if no open dialogue contains it, such as a repeated selection. If the call were rejected,
        // the client would close the connection.
        if (lastOptions.Contains(optionID, StringComparer.OrdinalIgnoreCase) && !modelPlayer.Quests.Asks(optionID)) return;

        Storage.Quests.IOption option = modelPlayer.Quests.FindOpenOption(optionID)
            ?? throw new InvalidOperationException($"Dialogue option '{optionID}' is not offered");

        lastOptions = modelPlayer.Quests.GetOptionNames(option);
        QuestInfos infos = modelPlayer.Quests.DialogueOptionSelected(option);
        infos.HasInteractive = modelPlayer.Map.OnMap;
        ProcessInfos(infos);

        // The client hides the options of a dialogue after the player has selected one. If this has not advanced the dialogue, it is sent
        // again.
        if (modelPlayer.Quests.GetOpenDialogue() is { } dialogue && !infos.Contains(dialogue.ID))
        {
            dialogue.IgnoreAnalytic = false;
            infos.Fill(dialogue);
        }

        SendInfos(infos);
    }

    [RemotingMethod(nameof(Calls.SetQuestInteractiveReached))]
    public void SetQuestInteractiveReached(Msg.InteractiveReachedRequest request)
    {
        MapInfo map = modelPlayer.Map.GetCurrent();
        Int2 stop = map.FindStop(request.StepsTaken);
        if (!map.Quests.Exists(chip => chip.Key == request.EntityID && chip.Position == stop))
            throw new InvalidOperationException($"The car is not at the interactive '{request.EntityID}'");

        // The car moves first. If this is not possible, the exception leaves the quests unchanged.
        MovePlayerTo(request.StepsTaken);
        QuestInfos infos = modelPlayer.Quests.InteractiveReached(request.EntityID);
        infos.HasInteractive = true;
        ProcessAndSend(infos);
    }

    [RemotingMethod(nameof(Calls.SetPlayerQuestActivated))]
    public void SetPlayerQuestActivated(int questID) => ProcessAndSend(modelPlayer.Quests.QuestActivated(questID));

    internal void SetBattleEnded(bool result) => ProcessAndSend(modelPlayer.Quests.BattleEnded(result));

    internal void SetLocationEntered(string locationID, SquadInfo squadInfo) =>
        ProcessAndSend(modelPlayer.Quests.LocationEntered(locationID, squadInfo));

    /// <summary>Lets the quests react to the changes that the call has made.</summary>
    protected override void OnCallAnswered()
    {
        if (modelPlayer is not null && questNotifier.ApplyChanges()) mayHaveChanged = true;
    }

    /// <summary>
    /// Starts the quests. Their first effects are not pushed to the client, because the snapshot is built afterwards and includes them.
    /// </summary>
    private void BindQuestInternalEvents()
    {
        Quests quests = modelPlayer.Quests;
        quests.Moved += move => log.Debug(move.ToString());
        quests.Halted += questID => log.Error($"Quest {questID} is in an endless loop and is halted until the next login");
        quests.IsFighting = () => modelPlayer.Battle.Monster is not null;
        quests.Resume();

        // The quests normally wait until the running call has sent its response. They react immediately during the login, because the
        // snapshot contains the result. They also react immediately while the effects of a quest are applied, because all changes are then
        // reported together.
        questNotifier = new QuestNotifier(modelPlayer, mustWait: () => !pushesMuted && callstaskInfos is null, ProcessAndSend);
        questNotifier.Bind();
    }

    private Msg.QuestsResponse GetInitialQuests()
    {
        var repairs = new QuestRepairs(modelPlayer);
        QuestInfos open = new(modelPlayer.Quests.GetInitial().Select(repairs.PatchInfo)
            .Where(info => info.State is QuestStateEnum.Available or QuestStateEnum.Active));
        ProcessInfos(open);

        Msg.QuestsResponse response = QuestsFactory.GetQuestResponse(open, modelPlayer, stuff, interactive: false, downtown: false);
        foreach (IQuest quest in modelPlayer.Quests.Where(quest => Milestones.QuestsSentAtLogin.Contains(quest.ID)))
            response.AdditionalStageInfo[quest.ID] = quest.Info.Stage;
        foreach (IQuest quest in modelPlayer.Quests.Where(quest => quest.Info.State == QuestStateEnum.Complete))
            response.Finished[quest.ID] = quest.Info.Stage;
        return response;
    }
}
