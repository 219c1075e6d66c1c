namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>Contains the branches of a path and combines their results.</summary>
internal sealed class Forks
{
    private readonly List<Graph> branches = [];
    private Status any;
    private Status all;
    private Status not;

    public IReadOnlyList<Graph> Branches => branches;

    public Status this[Coverage coverage] => coverage switch
    {
        Coverage.Any => any,
        Coverage.All => all,
        Coverage.Not => not,
    };

    public void Add(Graph branch) => branches.Add(branch);

    public void Validate()
    {
        foreach (Graph branch in branches)
        {
            branch.Validate();
            any = AddToAny(branch.GetStatus(Coverage.Any));
            all = AddToAll(branch.GetStatus(Coverage.All));
            not = AddToNot(branch.GetStatus(Coverage.Not));
        }
    }

    private Status AddToAny(Status branch) => branch switch
    {
        Status.Valid => Status.Valid,
        Status.Invalid => any == Status.Valid ? any : Status.Invalid,
        Status.Insignificant => any == Status.Undefined ? branch : any,
        Status.Undefined => any,
    };

    private Status AddToAll(Status branch) => branch switch
    {
        Status.Undefined or Status.Invalid => Status.Invalid,
        Status.Valid or Status.Insignificant => all is Status.Undefined or Status.Insignificant ? branch : all,
    };

    private Status AddToNot(Status branch) => branch == Status.Invalid || not == Status.Invalid ? Status.Invalid : Status.Valid;
}
