namespace Brassfold.Cinderlot.Lib.Model;

// PENDING(session)
public sealed class Tutorial
{
    public IReadOnlyDictionary<TutorialEnum, TutorialInfo> TutorialInfos { get; } = new Dictionary<TutorialEnum, TutorialInfo>();
}

// PENDING(session)
public sealed record TutorialInfo(bool Completed);
