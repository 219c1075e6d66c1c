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
    public void The_current_schema_can_read_older_arena_profiles_without_losing_data(int version)
    {
        IMessage stored = new RecordFiller().Fill(Versions[version - 1]);

        Profile.V3.PvpProfile read = Profile.V3.PvpProfile.Parser.ParseFrom(stored.ToByteArray());

        // The JSON text contains the names of all fields, so it also shows a value in the wrong field.
        Assert.Equal(stored.ToString(), read.ToString());
    }

    [Fact]
    public void The_oldest_schema_can_read_the_season_progress_of_a_current_arena_profile()
    {
        var stored = (Profile.V3.PvpProfile)new RecordFiller().Fill(Profile.V3.PvpProfile.Descriptor);

        Profile.V1.PvpProfile read = Profile.V1.PvpProfile.Parser.ParseFrom(stored.ToByteArray());

        Assert.Equal(
            (stored.HighestSeasonLeague, stored.CalibrationWinsAmount, stored.WinStrike),
            (read.HighestSeasonLeague, read.CalibrationWinsAmount, read.WinStrike));
    }
}
