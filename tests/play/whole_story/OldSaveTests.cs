using Brassfold.Cinderlot.Model.Avanpost;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class OldSaveTests
{
    /// <summary>
    /// In older versions, the character Nance offered her second quest before her first quest was finished. Her appearance changes with the
    /// first quest, so she could be listed twice.
    /// </summary>
    [Fact]
    public void A_character_who_offers_two_quests_in_an_old_save_is_listed_only_once()
    {
        using TestClient game = TestClient.Play(seed => seed.Veteran(), TestWorld.Town);
        SavedPlayer record = new ServerRecord(game).Read();
        foreach ((uint id, uint node, QuestStateEnum state) in ((uint, uint, QuestStateEnum)[])
            [(1890, 13, QuestStateEnum.Complete), (1691, 34, QuestStateEnum.Complete),
             (5001, 27, QuestStateEnum.Active), (5002, 37, QuestStateEnum.Active)])
        {
            Lib.Save.V16.Quest quest = record.Quests.Single(saved => saved.ID == id);
            (quest.Current, quest.State) = (node, (int)state);
        }

        game.LogIn(record);

        Assert.Single(
            game.Get<INpcWindowModel>().Npcs,
            person => person.Name == "npc_nance_name" && person.Quests.Any(quest => quest.IsOffered));
    }
}
