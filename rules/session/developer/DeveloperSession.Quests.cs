using Brassfold.Cinderlot.Lib.Model.Quests;
using Brassfold.Cinderlot.Lib.Storage.Quests;
using Brassfold.Cinderlot.Model.Quests;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    private sealed partial class DeveloperSession
    {
        [RemotingMethod(nameof(Calls.GetQuests))]
        public Msg.TQuestsResponse GetQuests() => new(stuff.Quests.Select(quest =>
            new Msg.TQuestResponse(quest.ID, quest.Values.Select(node => new Msg.TNodeResponse(node.ID, node.Stage, KindOf(node))))));

        [RemotingMethod(nameof(Calls.ForceQuest))]
        public void ForceQuest(Msg.TQuestRequest request)
        {
            INode node = stuff.Quests.Single(quest => quest.ID == request.QuestID)[(ushort)request.NodeID];
            if (!modelPlayer.Map.OnMap && node.GetInfo() is { Battle: not null } or { GotoLocation: not null })
            {
                log.Warn($"Node {node.ID} of quest {request.QuestID} needs a car on the map");
                return;
            }

            QuestInfos steps = modelPlayer.Quests.Force((ushort)request.QuestID, node.ID);
            foreach (QuestInfo step in steps)
                AddConsumedItems(step);
            ProcessAndSend(steps);
        }

        /// <summary>
        /// Makes this quest step give the player the items that it consumes, unless he already has enough of them. Developers can jump to a
        /// step and skip the earlier ones in which the player would have received these items.
        /// </summary>
        private void AddConsumedItems(QuestInfo step)
        {
            foreach ((string key, int amount) in step.ConsumedItemKeys ?? [])
            {
                IReadonlyEntities facts = modelPlayer.Quests.Entities;
                if (facts.Match(EventID.PlayerHasItem.LocalID, key, action: false, Predicates.MoreOrEqual, amount)) continue;

                step.GivenItemKeys ??= [];
                step.GivenItemKeys.TryAdd(key, amount);
            }
        }

        private static string KindOf(INode node)
        {
            string name = node.GetType().Name;
            return name == nameof(Node) ? name : name[..^nameof(Node).Length];
        }
    }
}
