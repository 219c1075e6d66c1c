namespace Brassfold.Cinderlot.Model.Fsm.Warehouse;

// PENDING(things): replace this whole file, and move its binding out of tavern/states/GameStateMachinesInstaller.Tavern.cs
public sealed class TalismanState : PopupState;
