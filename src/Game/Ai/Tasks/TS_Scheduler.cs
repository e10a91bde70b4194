using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Spreads costly work: at the end of each step at most one task gets something done. They take turns.</summary>
public sealed class TS_Scheduler : Component
{
    readonly LinkedList<TS_Task> tasks = [];
    LinkedListNode<TS_Task>? pointer;

    public void RegisterTask(TS_Task task)
    {
        var node = tasks.AddLast(task);
        if (node == tasks.First)
            pointer = node;
    }

    protected override void LateStep()
    {
        base.LateStep();
        if (pointer is not { } at)
            return;
        while (at.Value.Executed || !at.Value.Execute())
            if ((at = After(at)) == pointer)
                break;

        var last = at;
        do
            at = After(at);
        while (at.Value.Executed && at != last);
        pointer = at.Value.Executed ? null : at;
        for (var node = tasks.First; node is not null;)
        {
            var next = node.Next;
            if (node.Value.Executed)
                tasks.Remove(node);
            node = next;
        }
    }

    LinkedListNode<TS_Task> After(LinkedListNode<TS_Task> node) => node.Next ?? tasks.First!;
}
