namespace Brassfold.Cinderlot.Model.Quests.Builder;

public interface ISelectorEntryState : IEntryState;

/// <summary>Shows the cards of the quests.</summary>
public sealed class SelectorEntryState : EntryState, ISelectorEntryState;
