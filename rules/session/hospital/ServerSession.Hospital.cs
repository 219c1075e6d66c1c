namespace Brassfold.Cinderlot.Lib;

// PENDING(heroes)
public sealed partial class ServerSession
{
    private void SendHospitalUpdate() => Send("UpdateHospital", new Msg.HospitalStartData());
}
