namespace Brassfold.Cinderlot.Lib.Model;

// PENDING(session)
public partial class Player
{
    public Arena.Arena Arena { get; set; } = null!;

    public ResourcesHolder ResourcesHolder { get; set; } = null!;

    public Garage Garage { get; set; } = null!;

    public Currencies Currencies { get; set; } = null!;

    public Heroes Heroes { get; set; } = null!;

    public Inventory Inventory { get; set; } = null!;

    public IdGenerator IdGenerator { get; set; } = null!;

    public Workshop.Workshop Workshop { get; set; } = null!;

    public Tutorial Tutorial { get; set; } = null!;

    public Wallet Wallet { get; set; } = null!;

    public DailyQuestsModel DailyQuests { get; set; } = null!;

    public Random Random { get; set; } = new();
}
