/*
 * Keeps errors and warnings in two separate stores, where the QuestID of an item selects its list.
 * Validation writes through the internal interface, and readers get the lists by quest id. Clear
 * has to come before the results of a new run are added, or old and new ones mix.
 */
namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Provides the results of the last validation.</summary>
public interface IValidationInfosModel
{
    IReadOnlyModelItemList<IValidationInfo> GetQuestErrors(ushort id);
    IReadOnlyModelItemList<IValidationInfo> GetQuestWarnings(ushort id);
}

/// <summary>Replaces the results of the last validation.</summary>
public interface IValidationsInfosModelInternal
{
    void Clear();
    void AddError(IValidationInfo item);
    void AddWarning(IValidationInfo item);
}

/// <summary>Stores the errors and warnings of each quest.</summary>
public sealed class ValidationInfosModel : IValidationsInfosModelInternal, IValidationInfosModel
{
    private readonly ValidationInfos errors = new();
    private readonly ValidationInfos warnings = new();

    /// <summary>
    /// An unknown id gets a new empty list, so callers can bind before any validation has run.
    /// </summary>
    public IReadOnlyModelItemList<IValidationInfo> GetQuestErrors(ushort id) => errors.GetQuestInfos(id);

    public IReadOnlyModelItemList<IValidationInfo> GetQuestWarnings(ushort id) => warnings.GetQuestInfos(id);

    public void AddError(IValidationInfo item) => errors.Add(item);

    public void AddWarning(IValidationInfo item) => warnings.Add(item);

    public void Clear()
    {
        errors.Clear();
        warnings.Clear();
    }
}
