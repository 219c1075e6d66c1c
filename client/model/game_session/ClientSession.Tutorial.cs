using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Tutorial;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    void SaveStage(int stage, TutorialEnum type);
}

public sealed partial class ResponseHandlerModel
{
    public ITutorialModelInternal TutorialModel => Get<ITutorialModelInternal>();
}

public sealed partial class ClientSession
{
    public void SaveStage(int stage, TutorialEnum type) => Send(Calls.SaveStage, new Msg.TutorialSaveRequest(stage, (int)type));

    [RemotingMethod(nameof(Pushes.TutorialReward))]
    public void TutorialReward(Msg.RewardResponse reward) => AddReward(reward, RewardSourceEnum.Tutorial, isTutorial: true);

    [RemotingMethod(nameof(Pushes.SilentTutorialReward))]
    public void SilentTutorialReward(Msg.RewardResponse reward) => AddSilently(reward);

    private void SetTutorialStartData(Msg.TutorialsResponse response)
    {
        IEnumerable<TutorialInfo> infos =
            from tutorial in response.Tutorials
            where tutorial.Stages.Count > 0
            select new TutorialInfo(
                (TutorialEnum)tutorial.Type,
                (TutorialGroupEnum)tutorial.Group,
                tutorial.Stages.Select(
                    stage => new TutorialStage(stage.Stage, stage.Id, stage.MessageKey, stage.IconId, stage.SaveRequired)),
                tutorial.CurrentStage);

        Models.TutorialModel.SetInfos(infos, response.Completedgroups.Select(group => (TutorialGroupEnum)group));
        Models.TutorialModel.SetFtueTutorial((TutorialFtue)response.TutorialFtue2);
    }
}
