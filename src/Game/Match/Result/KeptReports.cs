using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Reports of matches that this program has played alone. Each lies in the data folder until the services have taken it, however often they
/// have to be asked, and whether or not the game is started anew meanwhile. They know each by its name, and book it once.
/// </summary>
public sealed class KeptReports : Component
{
    const string file = "reports.json";

    /// <summary>Seconds between two tries, which grow.</summary>
    const double pause = 2, longestPause = 30;

    const int most = 20;

    /// <summary>The oldest first.</summary>
    readonly List<Report> reports = [];
    Report? stake;
    Action<string>? taken;
    bool isUnderWay, wasLate;
    double tryAt, wait = pause;

    /// <summary>An account has played it, of the services of one region.</summary>
    sealed record Report(string Region, int Player, Dictionary<string, object?> Fields);

    public static KeptReports Instance => World.Only<KeptReports>().OrNull() ?? new SceneObject("reports") { Survives = true }.Add(new KeptReports());

    protected override void Created()
    {
        base.Created();
        try
        {
            foreach (var one in Json.Parse(Files.Text(file) ?? "[]"))
                reports.Add(new(one["region"].Text, one["player"].Int, one["fields"].Keys.ToDictionary(name => name, object? (name) => one["fields"][name].Text)));
        }
        catch (FormatException error)
        {
            Log.Warning($"{file}: {error.Message}");
        }
    }

    void Keep() => Files.Write(file, Json.Array([.. reports.Concat(stake is null ? [] : [stake]).Select(report =>
    {
        var fields = new Json();
        foreach (var (name, value) in report.Fields)
            fields[name] = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
        return new Json { ["region"] = report.Region, ["player"] = report.Player, ["fields"] = fields };
    })]).ToString());

    /// <summary>What is reported of a match if nothing else is: because the player leaves it without a word, or his program is killed.</summary>
    public void Stake(ReportOwnMatch report)
    {
        stake = new(Region, Player, Records.WriteFields(report));
        Keep();
    }

    /// <summary>The battle is left before it is decided.</summary>
    public static void Forfeit()
    {
        if (World.Only<KeptReports>().OrNull() is not { stake: { } lost } kept)
            return;
        kept.reports.Add(lost);
        (kept.stake, kept.taken) = (null, null);
    }

    /// <param name="taken">With the services' answer, if it comes while this program runs.</param>
    public void Add(ReportOwnMatch report, Action<string> taken)
    {
        if (reports.Count == most)
            reports.RemoveAt(0);
        reports.Add(new(Region, Player, Records.WriteFields(report)));
        (stake, this.taken, tryAt, wait) = (null, taken, 0, pause);
        Keep();
        if (!isUnderWay)
            Send(reports[^1]);
    }

    static int Player => AccountUserLoginData.IfAny is { offlineMode: false, inicalized: true } account ? account.Record.userID : 0;
    static string Region => PrefManager.GetCurrentRegion();

    /// <summary>The next battle waits for the report of the last one, whose place it takes at the services. If they don't answer it can't begin either.</summary>
    public void Before(Action battle)
    {
        if (Next is null)
        {
            battle();
            return;
        }
        tryAt = 0;
        Run(Wait());

        IEnumerator<Wait> Wait()
        {
            yield return Engine.Wait.Steps(1);
            yield return Engine.Wait.Until(() => Next is null || !isUnderWay);
            battle();
        }
    }

    Report? Next => Player is > 0 and var player ? reports.Find(one => one.Player == player && one.Region == Region) : null;

    protected override void Step()
    {
        base.Step();
        if (reports.Count > 0 && !isUnderWay && Clock.Real >= tryAt && Next is { } next)
            Send(next);
    }

    void Send(Report report)
    {
        isUnderWay = true;
        PHPCommunicator.SendRequest(ReportOwnMatch.Name, report.Fields, answer => End(report, answer), (_, status) =>
        {
            if (status is not (0 or AnswerStatus.Outdated or AnswerStatus.Unauthorized or >= 500 and < AnswerStatus.Refused))
            {
                End(report, null); // they have it already, or will never take it
                return;
            }
            // Whose program is too old is told so, and once is enough.
            (isUnderWay, wasLate, tryAt) = (false, true, status == AnswerStatus.Outdated ? double.PositiveInfinity : Clock.Real + wait);
            wait = Math.Min(2 * wait, longestPause);
        }, isQuiet: true);
    }

    void End(Report report, string? answer)
    {
        var isLast = report == reports[^1];
        reports.Remove(report);
        Keep();
        var isShown = isLast && answer is not null && MatchRewards.IsAwaited; // by the page of the result, which reads the account afterwards
        if (isLast && answer is not null)
            taken?.Invoke(answer);
        if (!isShown)
        {
            if (answer is not null && (wasLate || !isLast || taken is null))
                Doorbell.Instance?.Tell("report_taken");
            LoginManager.Instance.OrNull()?.SoftLogin();
        }
        (isUnderWay, wasLate, wait) = (false, false, pause);
    }
}
