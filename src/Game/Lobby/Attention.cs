using System.Runtime.CompilerServices;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// How much of the lobby's time each client takes: a message a little, a question to the store more. Who has used up all of his is heard
/// later. Nothing that he says is lost, and nobody else waits for it.
/// </summary>
sealed class Attention
{
    /// <summary>Seconds. All that somebody may use at once comes back in as many.</summary>
    const double all = 10, forMessage = 0.05, forQuestion = 0.5;

    /// <summary>Questions of one client that may wait for their answers.</summary>
    const int mostOpen = 20;

    sealed class Account
    {
        internal double UsedUntil;
        internal int Heard, Open;

        internal void Use(double seconds) => UsedUntil = Math.Max(UsedUntil, Clock.Now) + seconds;
    }

    /// <summary>Forgets whoever is gone.</summary>
    readonly ConditionalWeakTable<LinkPeer, Account> accounts = [];

    internal bool Has(LinkPeer client)
    {
        var its = accounts.GetOrCreateValue(client);
        its.Use((client.Heard - its.Heard) * forMessage);
        its.Heard = client.Heard;
        return its.UsedUntil - Clock.Now < all && its.Open < mostOpen;
    }

    /// <summary>The store is asked because of what he has said.</summary>
    internal void Ask(LinkPeer client)
    {
        var its = accounts.GetOrCreateValue(client);
        its.Use(forQuestion);
        its.Open++;
    }

    internal void Answer(LinkPeer client) => accounts.GetOrCreateValue(client).Open--;
}
