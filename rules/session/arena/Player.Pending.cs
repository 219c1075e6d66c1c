namespace Brassfold.Cinderlot.Lib.Model;

// PENDING(session)
public partial class Player
{
    public Arena.Arena Arena { get; set; } = null!;
}
