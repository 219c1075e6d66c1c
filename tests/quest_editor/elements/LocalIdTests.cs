namespace Brassfold.Cinderlot.Model.Quests.Tests.Elements;

public sealed class LocalIdTests
{
    private readonly UID uid = new(useRandom: false);

    [Fact]
    public void Each_new_element_gets_an_id_that_is_not_used_yet()
    {
        uid.Load(2);
        uid.Load(2);

        Assert.Equal([1, 3, 4], [uid.Get(), uid.Get(), uid.Get()]);
        Assert.Equal([7, 5, 6, 8], [uid.Get(7), uid.Get(7), uid.Get(), uid.Get()]);
        Assert.Equal([5000, 34464, 9], [uid.Get(5000), uid.Get(100000), uid.Get()]);
    }

    [Fact]
    public void At_most_4095_elements_can_get_an_id_in_the_same_scope()
    {
        var random = new UID(useRandom: true);
        Assert.Equal(Enumerable.Range(1, 4095), Enumerable.Range(1, 4095).Select(_ => (int)random.Get()).Order());
        Assert.Throws<ArgumentOutOfRangeException>(() => random.Get());
    }

    [Theory]
    [InlineData(5, 900, 5, 900)]
    [InlineData(5, 0, 5, 0)]
    [InlineData(0, 900, 1, 900)] // from a project without local ids
    public void Loading_a_quest_project_does_not_change_the_ids_of_its_elements(
        ushort localID, int id, ushort expectedLocalID, int expectedID)
    {
        IElement[] loaded =
        [
            QuestFactory.Load(localID, id, new UID(useRandom: false)),
            NodeFactory.Load(NodeTypeEnum.Notification, localID, id, new UID(useRandom: false)),
            EventFactory.Load(new IdInfo(localID, id), new UID(useRandom: false), "siren_heard", EventTypeEnum.Action, idRequired: false),
            InternalFactory.LoadEntity(localID, id, new UID(useRandom: false), "scrap", 1),
        ];

        Assert.All(loaded.Skip(1), element => Assert.Equal((expectedLocalID, expectedID), (element.LocalID, element.ID)));
        // A quest without a local id gets its old ID as its local id.
        Assert.Equal((localID == 0 ? 900 : localID, id), (loaded[0].LocalID, loaded[0].ID));
    }

    [Fact]
    public void A_quest_element_without_an_id_cannot_be_loaded()
    {
        var node = new ElementaryNode(new IdInfo(1, 0));
        Action[] loads =
        [
            () => QuestFactory.Load(0, 0, uid),
            () => NodeFactory.Load(NodeTypeEnum.Root, 0, 0, uid),
            () => node.LoadTransition(0, 0),
            () => EventFactory.Load(new IdInfo(0, 0), uid, "siren_heard", EventTypeEnum.Action, idRequired: false),
        ];

        Assert.All(loads, load =>
            Assert.Equal("LocalID is default while ID is default", Assert.Throws<ArgumentOutOfRangeException>(load).Message));
        Assert.Equal(1, uid.Get());
    }
}
