namespace Brassfold.Cinderlot.Model.Quests.Validation;

/// <summary>Finds mistakes in quests, which the editor shows to designers. They do not stop a build, which has its own checks.</summary>
public static class Qvalidator
{
    /// <param name="holder">The project.</param>
    /// <param name="npcKeys">The characters that have a portrait, or null if the table could not be read.</param>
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
