using Tarnel.Logging;
using Zelkor.ZelkorLib.Logging;

namespace Brassfold.Cinderlot.Tests.Records;

/// <summary>Converts records to players and back without a session.</summary>
public sealed class Mapper(IStuff stuff, TimeProvider clock)
{
    private readonly UserLogger log = new(LogManager.Dummy.GetLogger(nameof(Mapper)));

    public ModelServices Services { get; } = new(stuff, clock, new Random(1), new(), new StuffHelper(stuff), new ItemFactory(stuff));

    public Player Load(SavedPlayer record) => Lib.Data.Data.GetPlayer(record, profile: null, Services, log);

    public SavedPlayer Store(Player player) => Lib.Data.Data.GetPlayer(player, log, stuff);
}
