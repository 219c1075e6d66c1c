using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Model.Tutorial;

/// <summary>
/// Advances the tutorials from stage to stage and saves the progress on the server. The view-models start and stop the tutorials of their
/// windows.
/// </summary>
public sealed partial class TutorialModel(IClient client) : ITutorialModel, ITutorialModelInternal, ITutorialOverlayModel, ITickable
{
    private readonly List<TutorialEnum> listOfStart = [];
    private readonly List<TutorialEnum> listOfStop = [];
    private readonly ModelItem<TutorialFtue> tutorialFtue = new(default);
    private Dictionary<TutorialEnum, TutorialInfo> infos = [];
    private HashSet<TutorialGroupEnum> completedGroups = [];
    private TutorialEnum? shown;

    public event TutorialStageChangedDelegate? OnStageChanged;

    public event TutorialStageChangedDelegate? OnStageStarted;

    public event TutorialExitDelegate? OnTutorialPaused;

    public event TutorialExitDelegate? OnTutorialEnded;

    public event Action? OnInfosSetted;

    public IReadOnlyModelItem<TutorialFtue> TutorialFtue => tutorialFtue;

    public void SetInfos(IEnumerable<TutorialInfo> infos, IEnumerable<TutorialGroupEnum> completedGroups)
    {
        this.infos = infos.ToDictionary(info => info.Tutorial);
        this.completedGroups = [.. completedGroups];
        OnInfosSetted?.Invoke();
    }

    public void SetFtueTutorial(TutorialFtue value) => tutorialFtue.Set(value);

    public bool TutorialAvailable(TutorialEnum tutorial) => infos.ContainsKey(tutorial);

    public bool IsTutorialEnded(TutorialGroupEnum group) => completedGroups.Contains(group);

    public int GetStageActiveIndex(TutorialEnum tutorial) => infos.GetValueOrDefault(tutorial)?.Current?.Stage ?? 0;

    public void Start(TutorialEnum tutorial)
    {
        if (TutorialAvailable(tutorial) && !listOfStart.Contains(tutorial)) listOfStart.Add(tutorial);
    }

    public void Stop(TutorialEnum tutorial)
    {
        if (!TutorialAvailable(tutorial)) return;

        // Removes a waiting request to start this tutorial. Tutorials are started after others have been stopped, so the tutorial would
        // otherwise appear above the window that now covers its screen.
        listOfStart.Remove(tutorial);
        listOfStop.Add(tutorial);
    }

    public void Tick()
    {
        Drain(listOfStop, Pause);
        Drain(listOfStart, Resume);
        isCanShowDailyQuestsTalismanButton.Set(IsTutorialEnded(TutorialGroupEnum.talisman));
    }

    public void SetNextStage(TutorialEnum tutorial, int count)
    {
        TutorialInfo info = infos.GetValueOrDefault(tutorial) ?? throw new InvalidOperationException($"{tutorial} tutorial doesn't exist");
        SaveStage(info);
        if (info.NextStage(count) is not null)
        {
            Resume(tutorial);
            return;
        }

        ShowStage(tutorial, null);

        // The group is marked as completed before the event, because listeners check whether the group has ended.
        if (infos.Values.All(other => other.TutorialGroup != info.TutorialGroup || other.Complete)) completedGroups.Add(info.TutorialGroup);
        OnTutorialEnded?.Invoke(tutorial);
    }

    /// <summary>
    /// Moves the tutorial directly to a stage and saves that stage. <see cref="SetNextStage"/> saves the stage that the player leaves.
    /// </summary>
    public void SetStage(TutorialEnum tutorial, int stageIndex)
    {
        TutorialInfo info = infos[tutorial];
        if (stageIndex >= info.Stages.Count)
            throw new ArgumentOutOfRangeException(nameof(stageIndex), $"Stage {stageIndex} is out of range");

        info.GetStage(stageIndex); // GetStage also makes this the current stage.
        SaveStage(info);
        Resume(tutorial);
    }

    /// <summary>
    /// Calls <paramref name="serve"/> for each tutorial in a list of start or stop requests. Handlers can add and remove requests
    /// meanwhile. Processed requests stay in the list until the end, so that <see cref="Start"/> ignores repeated requests.
    /// </summary>
    private static void Drain(List<TutorialEnum> requests, Action<TutorialEnum> serve)
    {
        for (int next = 0; next < requests.Count; next++)
        {
            TutorialEnum tutorial = requests[next];
            Log.RunSafely(() => serve(tutorial));
            if (next >= requests.Count || requests[next] != tutorial) next--;
        }

        requests.Clear();
    }

    private void Pause(TutorialEnum tutorial)
    {
        ShowStage(tutorial, null);
        OnTutorialPaused?.Invoke(tutorial);
    }

    private void Resume(TutorialEnum tutorial)
    {
        if (!infos.TryGetValue(tutorial, out TutorialInfo? info)) return;

        TutorialStage? stage = info.Current;

        // This event comes first, because a view-model that skips the stage starts the next one during ShowStage.
        if (stage is not null) OnStageStarted?.Invoke(tutorial, stage);
        ShowStage(tutorial, stage);
    }

    private void ShowStage(TutorialEnum tutorial, TutorialStage? stage)
    {
        // Several tutorials can use the same window. A tutorial that ends or is hidden must not remove the overlay of another one.
        if (stage is not null || (shown ?? tutorial) == tutorial)
        {
            shown = stage is null ? null : tutorial;
            iconID.Set(stage?.IconID);
            messageKey.Set(stage?.MessageKey);
            if (stage is null) ResetInfo();
        }

        OnStageChanged?.Invoke(tutorial, stage);
    }

    private void SaveStage(TutorialInfo info)
    {
        TutorialStage stage = info.Current ?? throw new InvalidOperationException($"CurrentStage is null. {info.Tutorial}");
        if (stage.SaveRequired) client.Session.SaveStage(stage.Stage, info.Tutorial);
    }
}
