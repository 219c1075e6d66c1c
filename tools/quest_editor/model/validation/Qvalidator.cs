namespace Brassfold.Cinderlot.Model.Quests.Validation;

/// <summary>
/// Tells a designer what is missing or wrong in his quests. Only the build, which also knows the tables, forbids anything.
/// </summary>
public static class Qvalidator
{
    /// <param name="holder">The project.</param>
    /// <param name="npcKeys">The persons who have a picture, or null where that is not known.</param>
    public static Findings Validate(IHolder holder, IReadOnlyCollection<string>? npcKeys)
    {
        var findings = new Findings();
        foreach (IQuest quest in holder.Quests)
        {
            try
            {
                new QuestValidation(quest, npcKeys, findings).Validate();
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
                findings.Errors.Add(new QuestValidationException(quest, $"Validation failed with internal error\r\n{failure.Message}"));
            }
        }

        return findings;
    }
}
