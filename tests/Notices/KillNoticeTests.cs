/*
 * Plays kills between three heroes and checks which notices come of them, how a buffer and a
 * combined notice rank them, and how two controllers show them as banners and as rows at the side.
 * The first tests go through Kill, which hands a kill to the notification system and returns the
 * kinds that its Sending callback has written into `told`. The system lives as long as one test,
 * so its counts build up from kill to kill, with World.Run setting the time between them. The
 * later tests leave it alone and make their own buffer, notice or controller.
 */
using Ruckus.Engine;
using Ruckus.Game;
using Kind = Ruckus.Game.NotificationSystemPriorityMessageType;

namespace Ruckus.Tests;

/// <summary>What the kills of a match are worth, and in which order they are told.</summary>
public sealed class KillNoticeTests : TwoHeroes
{
    readonly IngameNotificationSystem system = new();
    readonly HeroInfo friend;
    readonly List<(ObjectActor Killer, ObjectActor Killed, Kind Kind)> told = [];

    public KillNoticeTests()
    {
        friend = Make(GameVars.TypeOfHero.mimi, GameVars.GameTeam.TeamB, 3);
        foreach (var hero in (HeroInfo[])[attacker, victim, friend])
            system.AddHero(hero);
        system.Sending = notice => told.Add((notice.Killer!, notice.Killed!, notice.Priority));
    }

    Kind[] Kill(ObjectActor killer, ObjectActor killed, params ObjectActor[] helpers)
    {
        // Cleared first, so that `told` holds the notices of this kill alone; earlier kills live
        // on only in what the system counts.
        told.Clear();
        system.KillOccured(killer, killed, helpers);
        return [.. told.Select(notice => notice.Kind)];
    }

    [Fact]
    public void Rows_of_victims_and_several_at_once_are_told_apart()
    {
        Assert.Equal([Kind.FIRSTBLOOD], Kill(attacker, victim));
        World.Run(10);
        // A kill 10 seconds after the last one still makes a double; after 10.1 it no longer does,
        // and the next kill counts only as the third of a row.
        Assert.Equal([Kind.KILL, Kind.DOUBLEKILL], Kill(attacker, friend));
        World.Run(10.1);
        Assert.Equal([Kind.KILLINGSPREE], Kill(attacker, victim));
        Assert.Equal([Kind.KILL], Kill(friend, attacker));
        // No time has passed since the attacker's last kill, yet this one is plain: its death in
        // between has ended both the row and the chance of a double.
        Assert.Equal([Kind.KILL], Kill(attacker, friend));
    }

    [Fact]
    public void Who_fells_a_hero_four_times_is_its_nemesis_until_it_has_its_revenge()
    {
        // World.Run stands in the loop's own step, so 11 seconds also pass after the third kill,
        // too long for doubles to mix in.
        for (var i = 0; i < 3; i++, World.Run(11))
            Assert.DoesNotContain(Kind.NEMESIS, Kill(attacker, victim));
        Assert.Contains(Kind.NEMESIS, Kill(attacker, victim));
        World.Run(11);
        Assert.Contains(Kind.NEMESIS, Kill(attacker, victim));
        Assert.Equal((attacker, victim), (told[^1].Killer, told[^1].Killed));
        // The victim only helps here, yet the revenge names it as the killer. It also wipes out
        // the count, so the attacker's next kill is no nemesis again.
        Assert.Contains(Kind.REVENGE, Kill(friend, attacker, victim));
        Assert.Equal((victim, attacker), (told[^1].Killer, told[^1].Killed));
        World.Run(11);
        Assert.DoesNotContain(Kind.NEMESIS, Kill(attacker, victim));
    }

    [Fact]
    public void The_last_of_a_team_makes_an_ace()
    {
        // The ace hangs on these flags, which are set by hand before the kill is told. With the
        // victim alone down, the friend still stands for their team and no ace comes.
        victim.dead = true;
        Assert.Equal([Kind.FIRSTBLOOD], Kill(attacker, victim));
        friend.dead = true;
        Assert.Equal([Kind.KILL, Kind.DOUBLEKILL, Kind.ACE], Kill(attacker, friend));
    }

    [Fact]
    public void The_least_important_of_too_many_gives_way()
    {
        var buffer = new NotificationPriorityBuffer();
        foreach (var kind in (Kind[])[Kind.KILL, Kind.KILLINGSPREE, Kind.DOUBLEKILL, Kind.REVENGE, Kind.KILL])
            buffer.AddNewMessage(new(attacker, victim, [], kind));
        buffer.ForceToTop(new(null, null, [], Kind.BOMBACTIVATED));
        List<Kind> shown = [];
        while (buffer.HasBufferedMessage)
            shown.Add(buffer.GetNextMessage().primaryMessage);
        // Six messages went in and four come out: both plain kills have given way, the forced one
        // leads, and the others keep the order in which they came.
        Assert.Equal([Kind.BOMBACTIVATED, Kind.KILLINGSPREE, Kind.DOUBLEKILL, Kind.REVENGE], shown);
    }

    [Fact]
    public void One_banner_can_tell_two_things()
    {
        var notice = new NotificationInfoWithPriorityCombined(attacker, victim, [], Kind.DOUBLEKILL);
        foreach (var kind in (Kind[])[Kind.KILLINGSPREE, Kind.DOMINATING, Kind.KILL])
            notice.CombineMessages(attacker, victim, [], kind);
        Assert.Equal((Kind.DOUBLEKILL, Kind.DOMINATING, true), (notice.primaryMessage, notice.secondaryMessage, notice.hasSecondary));
        // A kind that outranks the first one takes its place and brings its own victim along,
        // while the second place stays as it was.
        notice.CombineMessages(attacker, friend, [], Kind.RAMPAGE);
        Assert.Equal((Kind.RAMPAGE, Kind.DOMINATING, friend), (notice.primaryMessage, notice.secondaryMessage, notice.Killed));
    }

    /// <summary>Each has its time, and the places behind it are few.</summary>
    [Fact]
    public void What_one_kill_has_made_takes_one_banner_also_while_another_one_stands()
    {
        var banners = new Canvas().Put(new TopKillsNotificationsController());
        banners.AddKillNotification(new(attacker, victim, [], Kind.FIRSTBLOOD));
        World.Run(1);
        foreach (var kind in (Kind[])[Kind.KILLINGSPREE, Kind.DOUBLEKILL])
            banners.AddKillNotification(new(attacker, friend, [], kind));
        World.Run(3);
        var told = banners.Below<Label>().Where(label => label.IsActiveInScene).Select(label => label.Text.ToUpperInvariant()).ToArray();
        foreach (var kind in (Kind[])[Kind.KILLINGSPREE, Kind.DOUBLEKILL])
            Assert.Contains(Localization.Localize($"KillMessage{kind}").ToUpperInvariant(), told);
    }

    /// <summary>A row lives for 5.2 seconds; the ones above it then slide down, a hundred units a second.</summary>
    [Fact]
    public void Kills_at_the_side_slide_down_when_the_oldest_has_gone()
    {
        var rows = new Canvas().Put(new SideKillsNotificationsController());
        void Pass(double seconds)
        {
            for (var end = Clock.Now + seconds; Clock.Now < end; rows.Refresh())
                World.Turn();
        }
        float[] Heights() => [.. rows.Children.Select(row => row.Position.Y)];

        rows.AddKillNotification(attacker, victim, []);
        rows.AddKillNotification(attacker, victim, []); // the same kill once more
        Pass(1);
        rows.AddKillNotification(attacker, friend, []);
        // Two rows after three calls: the repeated kill has made none. Any other number of rows
        // gives 0 here and fails the next line.
        var step = Heights() is [0, var above] ? above : 0;
        Assert.True(step > 30);
        // The clock now stands at 5.4 seconds. The first row went at 5.2, so the second has slid
        // about 20 units and is still on its way; half a second later it has had time for 70 and
        // lies at 0.
        Pass(4.4);
        Assert.InRange(Assert.Single(Heights()), 1, step - 1);
        Pass(0.5);
        Assert.Equal([0], Heights());

        // The friend's row, added at 1 second, still stands at about 5.9. With these five that
        // would make six, but only five places are filled.
        foreach (var fallen in (ObjectActor[])[victim, friend, victim, friend, victim])
            rows.AddKillNotification(attacker, fallen, []);
        World.Turn();
        Assert.Equal([0, step, 2 * step, 3 * step, 4 * step], Heights());
    }
}
