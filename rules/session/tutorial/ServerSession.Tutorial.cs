/*
 * Records a tutorial stage that the client reports, grants its gifts, and builds the tutorial part
 * of the start data. Progress is held by modelPlayer.Tutorial, which SaveStage advances and
 * GetTutorialsStartData reads. Stage and reward rows come from stuff, and rewards reach the client
 * as pushes.
 */
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.SaveStage))]
    public void SaveStage(Msg.TutorialSaveRequest request)
    {
        var type = (TutorialEnum)request.Type;
        TutorialGroupEnum group = modelPlayer.Tutorial.GetGroup(type);
        TutorialStagesStuff stage = stuff.Get<TutorialStagesStuff>().FirstOrDefault(row => row.Type == type && row.Stage == request.Stage)
            ?? throw new ArgumentException($"Tutorial {type} has no stage {request.Stage}");
        IReadOnlyList<TutorialRewardsStuff> gifts = stuff.Get<TutorialRewardsStuff>().WithKey(stage.Id);
        // Both rewards are parsed before progress is stored, so an exception here leaves the stage
        // unsaved.
        ParsedReward? silent = ParseGifts(gifts.Where(row => row.Silent));
        ParsedReward? shown = ParseGifts(gifts.Where(row => !row.Silent));

        // Throws if the stage is already saved, so a repeated report does not reach the grants
        // below. Reporting stage 0 stores 1.
        modelPlayer.Tutorial.SaveStage(type, request.Stage + 1);
        if (modelPlayer.Tutorial.GroupCompleted(group)) ingameEvents.Invoke(new TutorialGroupCompleteIngameEvent(group));
        if (silent is not null) Send(Pushes.SilentTutorialReward, Grant(silent, silent: true));
        if (shown is not null) Send(Pushes.TutorialReward, Grant(shown, silent: false));
        ingameEvents.Invoke(new TutorialStageCompleteIngameEvent(stage.Id));

        // Returns null for no rows, so that kind of gift is neither granted nor pushed.
        ParsedReward? ParseGifts(IEnumerable<TutorialRewardsStuff> rows) => rows.Any() ? ParseReward(rows) : null;
    }

    /// <summary>
    /// Lists only unfinished tutorials: the pattern drops completed ones and, because it rejects
    /// null, those missing from TutorialInfos.
    /// </summary>
    private Msg.TutorialsResponse GetTutorialsStartData() => new()
    {
        Tutorials =
        {
            from stage in stuff.Get<TutorialStagesStuff>()
            group stage by stage.Type into stages
            let info = modelPlayer.Tutorial.TutorialInfos.GetValueOrDefault(stages.Key)
            where info is { Completed: false }
            select new Msg.TutorialResponse(
                (int)info.Tutorial,
                stages.Select(row => new Msg.TutorialStageResponse(row.Id, row.Stage, row.MessageKey, row.IconId, row.SaveRequired)),
                info.Stage + 1,
                (int)info.Group),
        },
        Completedgroups = { modelPlayer.Tutorial.GetCompletedGroups().Select(group => (int)group) },
        TutorialFtue2 = (int)modelPlayer.ABTesting.Ftue2.GetTutorialFtue2(),
    };
}
