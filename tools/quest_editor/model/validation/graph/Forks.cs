namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>Contains the branches of a path and combines their results.</summary>
internal sealed class Forks
{
    private readonly List<Graph> ways = [];
    private Status any;
    private Status all;
    private Status not;

    public IReadOnlyList<Graph> Ways => ways;

    public Status this[Coverage coverage] => coverage switch
    {
        Coverage.Any => any,
        Coverage.All => all,
        Coverage.Not => not,
    };

    public void Add(Graph way) => ways.Add(way);

    public void Validate()
    {
        foreach (Graph way in ways)
        {
            way.Validate();
            any = AddToAny(way.GetStatus(Coverage.Any));
            all = AddToAll(way.GetStatus(Coverage.All));
            not = AddToNot(way.GetStatus(Coverage.Not));
        }
    }

    private Status AddToAny(Status way) => way switch
    {
        Status.Valid => Status.Valid,
        Status.Invalid => any == Status.Valid ? any : Status.Invalid,
        Status.Insignificant => any == Status.Undefined ? way : any,
        Status.Undefined => any,
    };

    private Status AddToAll(Status way) => way switch
    {
        Status.Undefined or Status.Invalid => Status.Invalid,
        Status.Valid or Status.Insignificant => all is Status.Undefined or Status.Insignificant ? way : all,
    };

    private Status AddToNot(Status way) => way == Status.Invalid || not == Status.Invalid ? Status.Invalid : Status.Valid;
}
