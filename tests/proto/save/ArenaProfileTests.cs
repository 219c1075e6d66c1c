using Google.Protobuf;
using Google.Protobuf.Reflection;
using Profile = Brassfold.Cinderlot.Lib.PublicProfile;

namespace Cinderlot.Proto.Tests.Save;

public class ArenaProfileTests
{
    private static readonly MessageDescriptor[] Versions =
        [Profile.V1.PvpProfile.Descriptor, Profile.V2.PvpProfile.Descriptor, Profile.V3.PvpProfile.Descriptor];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void An_older_profile_reads_as_the_current_one_with_nothing_lost(int version)
    {
        IMessage stored = new RecordFiller().Fill(Versions[version - 1]);

        Profile.V3.PvpProfile read = Profile.V3.PvpProfile.Parser.ParseFrom(stored.ToByteArray());

        // The text names every field, so it also shows a value that arrived in the wrong one.
        Assert.Equal(stored.ToString(), read.ToString());
    }

    [Fact]
    public void The_rating_of_a_current_profile_is_read_with_the_first_schema()
    {
        var stored = (Profile.V3.PvpProfile)new RecordFiller().Fill(Profile.V3.PvpProfile.Descriptor);

        Profile.V1.PvpProfile read = Profile.V1.PvpProfile.Parser.ParseFrom(stored.ToByteArray());

        Assert.Equal(
            (stored.HighestSeasonLeague, stored.CalibrationWinsAmount, stored.WinStrike),
            (read.HighestSeasonLeague, read.CalibrationWinsAmount, read.WinStrike));
    }
}
