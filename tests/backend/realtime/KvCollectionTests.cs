/*
 * Checks which changes a KvCollection reports, which keys and values it takes and how it applies a
 * batch from outside. The constructor subscribes to OnChange and gathers the changes in reported,
 * in the order in which they arrive, so a test can compare the whole sequence.
 */
using Zelkor.ZelkorLib.Data.Messages.Realtime;
using Zelkor.ZelkorLib.Realtime.Kv;
using static Zelkor.ZelkorLib.Data.Messages.Realtime.KvChangeTypeEnum;

namespace Zelkor.Tests.Realtime;

public class KvCollectionTests
{
    private readonly KvCollection properties = new();
    private readonly List<KvChange> reported = [];

    public KvCollectionTests() => properties.OnChange += changes => reported.AddRange(changes);

    [Fact]
    public void Local_changes_of_the_collection_are_reported_with_their_values()
    {
        string same = "text";
        properties.Add(1, same);
        // Assigning the very object that is already stored reports nothing.
        properties[1] = same;
        properties[1] = 5;
        properties[1] = 5; // The number is equal, but it is boxed in a new object, which counts as a change
        properties[2] = 6L;
        properties.Remove(2);
        // The key is already gone, so this reports nothing and does not throw.
        properties.Remove(2);
        // Reports a removal for what is left, here key 1 with its last value 5.
        properties.Clear();

        Assert.Equal(
            [
                new(Added, 1, "text"), new(Changed, 1, 5), new(Changed, 1, 5),
                new(Added, 2, 6L), new(Removed, 2, 6L), new(Removed, 1, 5),
            ],
            reported);
    }

    [Fact]
    public void The_collection_accepts_up_to_32_values_of_supported_types()
    {
        for (byte key = 0; key < 32; key++)
            properties[key] = key;
        // Replacing a value works although the collection is full, because the number of keys
        // stays 32.
        properties[31] = "replaced";
        // Drops the changes made while filling, so the final check shows that the rejected calls
        // reported nothing.
        reported.Clear();

        Assert.Contains("(32)", Assert.Throws<InvalidOperationException>(() => properties.Add(32, 0)).Message);
        Assert.Contains("(32)", Assert.Throws<InvalidOperationException>(() => properties[32] = 0).Message);
        Assert.Throws<ArgumentException>(() => properties[0] = new object());
        Assert.Throws<ArgumentNullException>(() => properties[0] = null!);
        // Key 32 was refused, so Get returns the fallback 9 for it; keys 0 and 31 keep their
        // values.
        Assert.Equal(((byte)0, "replaced", 9), (properties.Get<byte>(0), properties.Get<string>(31), properties.Get(32, 9)));
        Assert.Empty(reported);
    }

    [Fact]
    public void Changes_that_come_before_an_invalid_change_in_the_list_stay_applied()
    {
        KvChangesCollection batch = [];
        // Key 1 is added and removed again, and key 2 is created by a Changed entry although it
        // did not exist. Key 3 cannot be removed, which stops the batch before key 4.
        batch.SetChanges([new(Added, 1, 1), new(Changed, 2, 2), new(Removed, 1, null), new(Removed, 3, null), new(Added, 4, 4)]);

        var error = Assert.Throws<KeyNotFoundException>(() => properties.Populate(batch));
        Assert.Equal("Can't remove key. Key 3 not found", error.Message);
        Assert.Equal((false, true, false), (properties.ContainsKey(1), properties.ContainsKey(2), properties.ContainsKey(4)));
    }
}
