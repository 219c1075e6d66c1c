/*
 * Accepts task events without recording progress or notifying anyone.
 */
namespace Brassfold.Cinderlot.Lib.Model;

// PENDING(quests)
public sealed class DailyQuestsModel
{
    public void RegisterEvent(TaskTypeEnum taskType, int amount = 1)
    {
    }
}
