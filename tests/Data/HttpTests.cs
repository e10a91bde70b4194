/*
 * Runs the engine's HTTP calls against a listener inside this same process. The constructor opens
 * the listener and starts an accept loop; each test builds its calls from the address, then lets
 * WaitFor turn the world until they are done. The server echoes the method, raw URL, two headers
 * and form as one line of text, so a single string shows what went over the wire. Certain paths
 * make it delay, fail or never finish instead.
 */
using System.Net;
using System.Text;
using Ruckus.Engine;

namespace Ruckus.Tests;

public sealed class HttpTests : InWorld
{
    readonly HttpListener server;
    readonly string address;
    /// <summary>
    /// Holds back the answer to "/slow" until a test completes it, which lets the test decide the
    /// finishing order.
    /// </summary>
    readonly TaskCompletionSource slowMayCome = new();

    public HttpTests()
    {
        server = LocalListener.Begin(out address);
        // The task is dropped, so the exception that closing the listener raises in a pending
        // GetContextAsync ends the loop without failing a test.
        _ = Serve();
    }

    public override void Dispose()
    {
        server.Close();
        base.Dispose();
    }

    /// <summary>Tells what it was asked. The path says how: "slow" when the test says so, "404", "cut" in the middle, or "endless".</summary>
    async Task Serve()
    {
        while (server.IsListening)
        {
            var context = await server.GetContextAsync();
            var (request, answer) = (context.Request, context.Response);
            var form = await new StreamReader(request.InputStream).ReadToEndAsync();
            // An absent header leaves nothing between its spaces, so a plain GET ends in three of
            // them: "GET /404   ".
            var told = Encoding.UTF8.GetBytes($"{request.HttpMethod} {request.RawUrl} {request.Headers["Authorization"]} {request.Headers["Transfer-Encoding"]} {form}");
            // Each answer has a task of its own, or a waiting "/slow" would keep the loop from
            // accepting the next request.
            _ = Task.Run(async () =>
            {
                var path = request.Url!.AbsolutePath;
                if (path == "/slow")
                    await slowMayCome.Task;
                if (path == "/404")
                    answer.StatusCode = 404;
                // Sends blocks of 1 MiB, chunked because no length can be given beforehand, until
                // a write throws.
                if (path == "/endless")
                    for (answer.SendChunked = true; ;)
                        await answer.OutputStream.WriteAsync(new byte[1 << 20]);
                // "/cut" promises 1000 bytes, but "GET /cut   " has only 11 before the abort, so
                // the client sees the body break off.
                answer.ContentLength64 = path == "/cut" ? 1000 : told.Length;
                if (request.HttpMethod != "HEAD")
                    await answer.OutputStream.WriteAsync(told);
                if (path == "/cut")
                    answer.Abort();
                else
                    answer.Close();
            });
        }
    }

    static void WaitFor(params HttpCall[] calls)
    {
        // Gives up after 30,000 rounds of at least 1 ms without throwing; the caller's assertions
        // then show the unfinished call. The turn is needed because answers are delivered only
        // within a step.
        for (var i = 0; i < 30_000 && !calls.All(call => call.IsDone); i++)
        {
            Thread.Sleep(1);
            World.Turn();
        }
    }

    [Fact]
    public void Requests_carry_their_fields_and_headers()
    {
        Dictionary<string, object?> fields = new() { ["a"] = 1.5f, ["b"] = "x &=ж" };
        Dictionary<string, string> headers = new() { ["Authorization"] = "Bearer me", ["Transfer-Encoding"] = "chunked" };
        var (get, post, bare, head) = (Http.Get(address + "get", fields, headers), Http.Post(address + "post", fields, headers),
            Http.Post(address + "none", []), Http.Head(address + "head"));
        WaitFor(get, post, bare, head);
        // A space becomes %20 in a query but + in a form, and only the POST carries the chunked
        // header.
        Assert.Equal("GET /get?a=1.5&b=x%20%26%3D%D0%B6 Bearer me  ", get.Text);
        Assert.Equal("POST /post Bearer me chunked a=1.5&b=x+%26%3D%D0%B6", post.Text);
        Assert.Equal("POST /none   ", bare.Text);
        // The 13 is the length of "HEAD /head   ", announced in the header though no body follows.
        Assert.Equal((200, 13, 0), (head.Status, (int)head.Length, head.Body.Length));
    }

    [Fact]
    public void Every_failure_of_the_way_is_status_0()
    {
        // In order: a body broken off, one without end, a port where no service is expected, a
        // scheme other than HTTP, and no address at all. A 404 is still an answer, so it keeps its
        // status and text.
        string[] ways = [address + "cut", address + "endless", "http://127.0.0.1:1/", "file:///etc/passwd", "nonsense"];
        HttpCall[] calls = [.. ways.Select(way => Http.Get(way))];
        var lost = Http.Get(address + "404");
        WaitFor([.. calls, lost]);
        Assert.All(calls, call => Assert.Equal((true, 0, ""), (call.IsDone, call.Status, call.Text)));
        Assert.Equal((404, "GET /404   "), (lost.Status, lost.Text));
    }

    [Fact]
    public void What_runs_on_this_machine_is_asked_past_its_proxy()
    {
        var usual = HttpClient.DefaultProxy;
        // A call that went through this proxy would not get its 200. The setting holds for the
        // whole process, hence the finally.
        HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:1/");
        try
        {
            var call = Http.Get(address + "near");
            WaitFor(call);
            Assert.Equal(200, call.Status);
        }
        finally
        {
            HttpClient.DefaultProxy = usual;
        }
    }

    [Fact]
    public void Answers_come_in_finishing_order_and_only_within_a_step()
    {
        List<string> order = [];
        var main = Environment.CurrentManagedThreadId;
        // A callback on another thread is noted as "elsewhere", so the final comparison checks the
        // thread as well as the order.
        void Note(HttpCall call) => order.Add(Environment.CurrentManagedThreadId == main ? call.Address[address.Length..] : "elsewhere");
        var slow = Http.Get(address + "slow", done: Note);
        var fast = Http.Get(address + "fast", done: Note);
        new SceneObject("host").Add<Host>().Run(Routine());
        // Waits without turning the world: the answer has arrived, yet its callback must not have
        // run.
        while (fast.Progress < 1)
            Thread.Sleep(1);
        Assert.Empty(order);
        WaitFor(fast);
        slowMayCome.SetResult();
        WaitFor(slow);
        Assert.Equal(["fast", "slow", "routine"], order);

        IEnumerator<Wait> Routine()
        {
            yield return slow;
            order.Add("routine");
        }
    }

    sealed class Host : Component;

    [Fact]
    public void A_download_appears_whole_or_not_at_all()
    {
        // Only the first may leave a file. The 404 has a body too, but it must not end up on the
        // disk.
        HttpCall[] calls = [Http.Download(address + "file", "packs/a.bin"), Http.Download(address + "cut", "packs/b.bin"),
            Http.Download(address + "404", "packs/c.bin")];
        WaitFor(calls);
        Assert.Equal([200, 0, 404], calls.Select(call => call.Status));
        Assert.Equal(("GET /file   ", false, false), (Files.Text("packs/a.bin"), Files.Has("packs/b.bin"), Files.Has("packs/c.bin")));
        Assert.Throws<ArgumentException>(() => Http.Download(address + "file", "../../evil"));
    }
}
