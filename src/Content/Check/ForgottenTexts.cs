using System.ComponentModel;
using System.Diagnostics;

namespace Ruckus.Content;

/// <summary>
/// Texts that the last commits, or what isn't committed yet, have changed in English and nearly all other languages: in the others
/// they still tell of what was there before. Where there is no git, nobody knows.
/// </summary>
sealed class ForgottenTexts : ICheck
{
    /// <summary>Keys whose old words still fit where they were left.</summary>
    static readonly string[] fitting = [];

    const int commits = 30, languages = 8, forgotten = 2;
    const string folder = ":/src/Content/Texts";

    public IEnumerable<string> Run()
    {
        if (Git("rev-list", "--first-parent", "-n", $"{commits}", "HEAD").LastOrDefault() is not { } first)
            return [];
        List<(string Key, string File, string Text, bool IsNew)> lines = [];
        var file = "";
        foreach (var line in Git("diff", "-U0", "--no-color", "--no-ext-diff", "--no-prefix", first, "--", folder))
            if (line.StartsWith("+++ "))
                file = line[4..];
            else if (line[0] is '+' or '-' && line.Split(" = ", 2) is [var key, var text])
                lines.Add((key[1..], file, text, line[0] == '+'));
        return
            from one in lines.GroupBy(line => line.Key)
            let changed = one.GroupBy(line => line.File).Where(own => own.Select(line => line.IsNew).Distinct().Count() == 2 && own.Select(line => line.Text).Distinct().Count() > 1).ToList()
            where changed.Count is >= languages - forgotten and < languages && changed.Find(own => own.Key.EndsWith("/English.txt")) is not null && !fitting.Contains(one.Key)
            let home = Path.GetDirectoryName(changed[0].Key)
            let left = Ruckus.Game.GameVars.languageSelection.Values.Except(changed.Select(own => Path.GetFileNameWithoutExtension(own.Key)))
            select $"{home}, {string.Join(" and ", left)}: {one.Key} still says what it said before it was changed in all other languages. If that fits, name it in {nameof(ForgottenTexts)}";
    }

    static List<string> Git(params string[] told)
    {
        try
        {
            using var git = Process.Start(new ProcessStartInfo("git", told)
            {
                WorkingDirectory = AppContext.BaseDirectory, RedirectStandardOutput = true, RedirectStandardError = true, StandardOutputEncoding = System.Text.Encoding.UTF8,
            })!;
            var said = git.StandardOutput.ReadToEnd();
            git.WaitForExit();
            return git.ExitCode == 0 ? [.. said.Split('\n', StringSplitOptions.RemoveEmptyEntries)] : [];
        }
        catch (Win32Exception)
        {
            return [];
        }
    }
}
