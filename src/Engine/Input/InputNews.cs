using System.Numerics;

namespace Ruckus.Engine;

/// <summary>What has happened since one of the two loops last ran.</summary>
sealed class InputNews
{
    sealed class Contact(int id, Vector2 at)
    {
        internal readonly int Id = id;
        internal Vector2 At = at, Seen = at;
        internal bool IsNew = true, IsOver;

        internal FingerPhase Phase => IsNew ? FingerPhase.Began : IsOver ? FingerPhase.Ended : At != Seen ? FingerPhase.Moved : FingerPhase.Resting;
    }

    internal readonly HashSet<Key> KeysDown = [], KeysUp = [];
    internal readonly HashSet<int> PointersDown = [], PointersUp = [];
    internal float Wheel;

    readonly List<Contact> contacts = [];
    readonly List<Finger> fingers = [];

    internal void Press(int pointer, Vector2 at)
    {
        PointersDown.Add(pointer);
        if (pointer >= 0)
            contacts.Add(new(pointer, at));
    }

    internal void Move(int pointer, Vector2 to)
    {
        foreach (var contact in contacts)
            if (contact.Id == pointer && !contact.IsOver)
                contact.At = to;
    }

    internal void Release(int pointer, Vector2 at)
    {
        PointersUp.Add(pointer);
        Move(pointer, at);
        foreach (var contact in contacts)
            if (contact.Id == pointer)
                contact.IsOver = true;
    }

    internal IReadOnlyList<Finger> Fingers()
    {
        fingers.Clear();
        for (var i = 0; i < contacts.Count; i++)
            if (IsFirst(i))
                fingers.Add(new(contacts[i].Id, contacts[i].At, contacts[i].Phase));
        return fingers;
    }

    /// <summary>A finger that taps twice within one round shows its taps one after the other.</summary>
    bool IsFirst(int index)
    {
        for (var i = 0; i < index; i++)
            if (contacts[i].Id == contacts[index].Id)
                return false;
        return true;
    }

    internal void Clear()
    {
        KeysDown.Clear();
        KeysUp.Clear();
        PointersDown.Clear();
        PointersUp.Clear();
        Wheel = 0;
        // From behind, so that a second tap stays second until the first one is gone.
        for (var i = contacts.Count - 1; i >= 0; i--)
        {
            if (!IsFirst(i))
                continue;
            var contact = contacts[i];
            if (contact.Phase == FingerPhase.Ended)
                contacts.RemoveAt(i);
            (contact.IsNew, contact.Seen) = (false, contact.At);
        }
    }

    internal void Forget()
    {
        contacts.Clear();
        Clear();
    }
}
