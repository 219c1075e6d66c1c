namespace Brassfold.Cinderlot.Model.Quests.Builder;

public interface ISelectorEntryState : IEntryState;

/// <summary>Shows the cards of all quests.</summary>
public sealed class SelectorEntryState : EntryState, ISelectorEntryState;
