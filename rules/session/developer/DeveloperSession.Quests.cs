using Brassfold.Cinderlot.Lib.Model.Quests;
using Brassfold.Cinderlot.Lib.Storage.Quests;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    private sealed partial class DeveloperSession
    {
        [RemotingMethod]
        public Msg.TQuestsResponse GetQuests() => new(stuff.Quests.Select(quest =>
            new Msg.TQuestResponse(quest.ID, quest.Values.Select(node => new Msg.TNodeResponse(node.ID, node.Stage, KindOf(node))))));

        [RemotingMethod]
        public void ForceQuest(Msg.TQuestRequest request)
        {
            INode node = stuff.Quests.Single(quest => quest.ID == request.QuestID)[(ushort)request.NodeID];
            if (!modelPlayer.Map.OnMap && node.GetInfo() is { Battle: not null } or { GotoLocation: not null })
            {
                log.Warn($"Node {node.ID} of quest {request.QuestID} needs a car on the map");
                return;
            }

            ProcessAndSend(modelPlayer.Quests.Force((ushort)request.QuestID, node.ID));
        }

        private static string KindOf(INode node)
        {
            string name = node.GetType().Name;
            return name == nameof(Node) ? name : name[..^nameof(Node).Length];
        }
    }
}
