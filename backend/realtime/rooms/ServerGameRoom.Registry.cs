using Zelkor.ZelkorLib.Realtime.Players;

namespace Zelkor.ZelkorLib.Realtime.Rooms;

// This part of the class reports to the backend the number of players in the room, whether searches can find it, its deletion, and the
// results of its players.
public abstract partial class ServerGameRoom
{
    private readonly RoomSynchronization synchronization;
    private HashSet<long> savedResultsFor = [];

    public RoomStatus Status { get; private set; }

    internal RoomSynchronizationException? RoomSynchronizationException => synchronization.Failure;

    /// <param name="safe">If true, the method does nothing for a room that is already being deleted. Otherwise, it throws.</param>
    internal void DeleteRoom(string reason, bool safe)
    {
        lock (Mutex)
        {
            if (Status != RoomStatus.Active)
            {
                if (safe) return;
                throw new InvalidOperationException("Room already deleted");
            }
            Status = RoomStatus.Deleting;
        }
        ReportStatus(RoomStatus.Active);
        synchronization.Enqueue(MethodEnum.Delete, () => host.RoomsController.DeleteRoom(Guid), () => FinishDeletion(reason));
    }

    protected void DeleteRoom() => DeleteRoom("", safe: false);

    protected virtual void OnStatusChange(RoomStatus newStatus)
    {
    }

    /// <summary>Hides the room from searches.</summary>
    protected virtual void MakePrivate() => SetPublic(false);

    protected virtual void MakePublic() => SetPublic(true);

    protected virtual void SaveResultsFor(params RoomResult[] results) => SaveResultsFor((IReadOnlyList<RoomResult>)results);

    /// <summary>Sends the results to the backend, all of them or none. Each player can have only one result per room.</summary>
    protected virtual void SaveResultsFor(IReadOnlyList<RoomResult> results)
    {
        // The room stays locked until the results are queued. Otherwise, a deletion by another thread could reach the backend first.
        lock (Mutex)
        {
            if (Status != RoomStatus.Active) throw new InvalidOperationException(WrongStatus());
            if (RoomSynchronizationException is { } failure)
            {
                string message = $"The results of {this} can't be saved, because an earlier report to the backend failed";
                throw new InvalidOperationException(message, failure.Exception);
            }

            HashSet<long> saved = [.. savedResultsFor];
            foreach (RoomResult result in results)
            {
                if (result.Result is null) throw new ArgumentNullException(nameof(result.Result), "Game result cannot be null");
                if (!saved.Add(result.Player.Id))
                    throw new ArgumentException($"Result already saved for player #{result.Player.Id} in this room");
            }
            savedResultsFor = saved;

            Logger.Debug($"Saving room {this} results...");
            RoomResult[] copy = [.. results];
            synchronization.Enqueue(MethodEnum.SaveResult, () => host.RoomsController.SaveRoomResultFor(Guid, copy));
        }
    }

    private string WrongStatus() => $"Wrong room status: {Status}, expected: {RoomStatus.Active}";

    private void SetPublic(bool isPublic)
    {
        if (IsPublic == isPublic) return;

        IsPublic = isPublic;
        UpdateRoomProperties();
    }

    private void UpdateRoomProperties()
    {
        if (Status != RoomStatus.Active) return;

        InternalLogger.Debug($"Updating room properties {this}...");
        synchronization.Enqueue(MethodEnum.Update, () => host.RoomsController.UpdateRoom(Guid, Players.Count, IsPublic));
    }

    private void FinishDeletion(string reason)
    {
        Status = RoomStatus.Deleted;
        ReportStatus(RoomStatus.Deleting);
        host.UnregisterRoom(this);
        foreach (RealtimePlayer player in Players.Values)
            player.Kick(reason);
        Players.Clear();
    }

    private void ReportStatus(RoomStatus oldStatus)
    {
        RoomStatus newStatus = Status;
        InternalLogger.Debug($"{this} status changed from {oldStatus} to {newStatus}");
        RunHook(nameof(OnStatusChange), () => OnStatusChange(newStatus));
    }
}
