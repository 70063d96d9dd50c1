/*
 * Checks that sound files are read and written without shifts, seams or noise, and that broken
 * ones are either repaired or refused. The files are fixtures or are made in a temporary folder,
 * which xUnit's new instance for each test case keeps separate. To damage a song, a test takes the
 * pages from PagesOfSong, changes them, calls Seal if a page should still pass as intact, and has
 * Read join and decode them. Ogg files lose detail, so such results are compared with a reading of
 * the undamaged file, not with the samples that were written.
 */
using System.Runtime.CompilerServices;
using Microsoft.Win32.SafeHandles;
using NAudio.Wave;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

public sealed class SoundFileTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("sounds").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("tone.mp3", 0.001)]
    [InlineData("tone.aiff", 0.001)]
    [InlineData("tone.wav", 0.001)]
    [InlineData("tone.ogg", 0.001)]
    [InlineData("wrongly named.ogg", 0.001)]
    public void Every_format_gives_the_same_tone(string file, double paddingSeconds)
    {
        string path = file.StartsWith("tone.mp3") || file.StartsWith("tone.aiff")
            ? Fixture(file)
            : Path.Combine(folder, file);
        // OggWriter adds 0.3 s to a song, so a tone of 0.2 s gives a file of 0.5 s. The wrongly
        // named file gets wave data despite its ending, so the format has to be recognised by the
        // content.
        if (file == "tone.ogg") OggWriter.Write(Tone(0.5 - 0.3), path);
        else if (!File.Exists(path)) WriteWave(path, Tone(0.5));
        AudioClip clip = AudioFile.Read(path);
        Assert.Equal(Audio.SampleRate, clip.SampleRate);
        Assert.InRange(clip.Seconds, 0.5, 0.5 + paddingSeconds);
        // The measured stretch ends before 0.2 s, where the tone in the Ogg file stops. It has
        // about 100 waves, and one more or less changes the result by 10 Hz, which the range
        // allows.
        Assert.InRange(Hertz(clip, 0.08, 0.18), 985, 1015);
    }

    /// <summary>If the encoder's information wasn't found after the tags, the song would start 25 ms late.</summary>
    [Fact]
    public void Tags_and_zeros_before_a_song_do_not_delay_it()
    {
        // An ID3 tag with ten bytes of header and the 12 bytes that the header announces: a name
        // of four, a length of four, two flags and two bytes of text.
        byte[] title = [.. "ID3"u8, 3, 0, 0, 0, 0, 0, 12, .. "TIT2"u8, 0, 0, 0, 2, 0, 0, 0, (byte)'x'];
        byte[] song = File.ReadAllBytes(Fixture("tone.mp3")), zeros = new byte[500];
        // The first file has two tags in a row and then zeros, the second only zeros.
        foreach (byte[] begun in (byte[][])[[.. title, .. title, .. zeros, .. song], [.. zeros, .. song]])
        {
            string path = Path.Combine(folder, "titles.mp3");
            File.WriteAllBytes(path, begun);
            Assert.Equal(AudioFile.Read(Fixture("tone.mp3")).Samples, AudioFile.Read(path).Samples);
        }
    }

    /// <summary>With the wrong scale, the highest frequencies of these hits would be forty times as loud as the rest.</summary>
    [Fact]
    public void Drum_hits_in_mp3_files_keep_their_volume() =>
        Assert.InRange(AudioFile.Read(Fixture("strokes.mp3")).Samples.Max(MathF.Abs), 0.3f, 0.35f);

    /// <summary>A tone at full volume in one channel, and its expected volume on the left and on the right.</summary>
    [Theory]
    [InlineData(2, 0, 1, 0)]
    [InlineData(4, 2, 0.41, 0)]
    [InlineData(5, 2, 0.29, 0.29)]
    [InlineData(6, 2, 0.29, 0.29)]
    [InlineData(6, 3, 0, 0)]
    [InlineData(6, 5, 0, 0.29)]
    public void Surround_sound_is_mixed_down_to_stereo_and_stereo_stays_unchanged(int channels, int channel, double left, double right)
    {
        string path = Path.Combine(folder, "surround.wav");
        // Samples of the channels alternate, so sample i belongs to channel i % channels. The
        // others stay silent, which shows where the one channel ends up.
        using (var writer = new WaveFileWriter(path, WaveFormat.CreateIeeeFloatWaveFormat(Audio.SampleRate, channels)))
            for (int i = 0; i < 4800 * channels; i++) writer.WriteSample(i % channels == channel ? MathF.Sin(i / channels * 0.5f) : 0);
        AudioClip clip = AudioFile.Read(path);
        // Channel 3 of six must vanish from both sides, while channel 2 of five or six is heard
        // equally on both.
        Assert.Equal((2, left, right), (clip.Channels, PeakOf(0), PeakOf(1)));

        double PeakOf(int side) => Math.Round(clip.Samples.Where((_, i) => i % 2 == side).Max(), 2);
    }

    /// <summary>Cymbals reach the first frequency. The second is inaudible, but could alias to an audible one.</summary>
    [Theory]
    [InlineData(19_700, 0.4, 0.51)]
    [InlineData(30_000, 0, 0.001)]
    public void Halving_the_sample_rate_keeps_high_tones_and_does_not_make_inaudible_ones_audible(int hertz, double least, double most)
    {
        // One second of sound at twice the usual rate, so i / samples.Length is the time in
        // seconds. Halved to 48,000 samples a second, a tone of 30,000 Hz would turn into one of
        // 48,000 - 30,000 = 18,000 Hz if it weren't filtered out first.
        var samples = new float[2 * Audio.SampleRate];
        for (int i = 0; i < samples.Length; i++) samples[i] = 0.5f * (float)Math.Sin(Math.Tau * hertz * i / samples.Length);
        AudioClip clip = Resampler.Convert(new AudioClip("tone", samples, 1, samples.Length), Audio.SampleRate, "", default);
        // Leaves out both ends, where the tone starts and stops abruptly.
        Assert.InRange(clip.Samples[1000..^1000].Max(), least, most);
    }

    /// <summary>Telephone codecs, byte orders and floats. Samples alternate between silence and half of full volume.</summary>
    [Theory]
    [InlineData("sowt", 16, "00000040")]
    [InlineData("twos", 16, "00004000")]
    [InlineData("in24", 24, "000000400000")]
    [InlineData("NONE", 8, "0040")]
    [InlineData("raw ", 8, "80C0")]
    [InlineData("fl32", 32, "000000003F000000")]
    [InlineData("ulaw", 16, "FF8F")]
    [InlineData("alaw", 16, "D5BA")]
    public void Aiff_files_with_unusual_sample_formats_are_read(string code, int bits, string pair)
    {
        const int frames = 4000;
        // Each pair consists of a silent sample and a loud one, so half as many pairs as frames
        // are needed. In "twos", for example, the loud one is 0x4000, or 16,384 of 32,768.
        byte[] sound = [.. Enumerable.Repeat(Convert.FromHexString(pair), frames / 2).SelectMany(static bytes => bytes)];
        // The content of the COMM chunk in big-endian order: channels, frames, bits and the rate
        // as an 80-bit float. The 4000 frames are split into the bytes 15 and 160, as 15 * 256 +
        // 160 = 4000.
        byte[] format = [0, 1, 0, 0, frames >> 8, frames & 255, 0, (byte)bits, 0x40, 0x0E, 0xBB, 0x80, 0, 0, 0, 0, 0, 0];
        byte[] name = System.Text.Encoding.ASCII.GetBytes(code);
        // The chunk's length includes the eight bytes between it and the sound. Two bytes suffice,
        // as the longest sound here has 16,000.
        byte[] length = [0, 0, (byte)((sound.Length + 8) >> 8), (byte)(sound.Length + 8)];
        // The length of the whole file is left at zero, and another chunk follows the sound. If
        // the reader took that for sound, there would be too many samples and the last two would
        // be wrong.
        float[] read = Read("unusual.aiff",
        [
            [.. "FORM\0\0\0\0AIFCCOMM\0\0\0\u0018"u8, .. format, .. name, 0, 0],
            [.. "SSND"u8, .. length, .. new byte[8], .. sound, .. "ID3 \0\0\0\u0004abcd"u8],
        ]);
        Assert.Equal(frames, read.Length);
        Assert.Equal(0, read[^2], 0.01);
        // The tolerance is wider here because the telephone codecs have only coarse steps for loud
        // samples.
        Assert.Equal(0.5, read[^1], 0.02);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(36)]
    public void Wave_files_of_interrupted_recordings_are_read_completely(int fileSize)
    {
        string whole = Path.Combine(folder, "whole.wav"), unfinished = Path.Combine(folder, "unfinished.wav");
        WriteWave(whole, Tone(0.5));
        byte[] file = File.ReadAllBytes(whole);
        // A recorder fills in the lengths when it finishes. Here, bytes 4 to 7, the length of the
        // file, and the four bytes after "data", the length of the sound, are still as they were
        // at the start, so the reader has to go by the real size.
        BitConverter.TryWriteBytes(file.AsSpan(4), fileSize);
        BitConverter.TryWriteBytes(file.AsSpan(file.AsSpan().IndexOf("data"u8) + 4), 0);
        File.WriteAllBytes(unfinished, file);
        Assert.Equal(AudioFile.Read(whole).Samples, AudioFile.Read(unfinished).Samples);
    }

    /// <summary>If the encoder shifted a song by one of its windows, the song would be out of step with its level.</summary>
    [Theory]
    [InlineData(22050)]
    [InlineData(44100)]
    [InlineData(48000)]
    public void Writing_an_ogg_file_does_not_shift_the_song(int rate)
    {
        float[] samples = new float[2 * rate];
        // The burst begins exactly one second into the song, and its second sample is already
        // above 0.4, so the place where it is found again shows any shift.
        for (int i = 0; i < 200; i++) samples[rate + i] = MathF.Sin(i * 0.5f);
        string path = Path.Combine(folder, "beat.ogg");
        OggWriter.Write(new AudioClip("beat", samples, 1, rate), path);
        AudioClip read = AudioFile.Read(path);
        int first = Array.FindIndex(read.Samples, sample => MathF.Abs(sample) > 0.4f);
        Assert.InRange(first / (double)read.SampleRate, 0.999, 1.001);
        // Two seconds of song and the 0.3 s that OggWriter adds.
        Assert.InRange(read.Seconds, 2.299, 2.301);
    }

    /// <summary>Drum hits make the encoder change the length of its blocks, so a part may easily be misplaced.</summary>
    [Fact]
    public void Songs_with_drum_hits_are_the_same_whether_read_in_parts_or_at_once()
    {
        var samples = new float[100 * Audio.SampleRate];
        // A fixed seed gives the same song in each run.
        var chance = new Random(3);
        for (int i = 0, next = 0, since = 0; i < samples.Length; i++, since++)
        {
            // The variable since counts the samples from the last hit, and the next hit follows
            // after 2000 to 8999 samples.
            if (i == next) (since, next) = (0, i + chance.Next(2000, 9000));
            // Noise that fades to about a third every 300 samples, over a quiet tone that keeps
            // the pauses from being silent.
            samples[i] = (chance.NextSingle() - 0.5f) * MathF.Exp(-since / 300f) + 0.2f * MathF.Sin(i * 0.05f);
        }
        string path = Path.Combine(folder, "strokes.ogg");
        OggWriter.Write(new AudioClip("strokes", samples, 1, Audio.SampleRate), path);
        using var song = new OggSong(File.OpenHandle(path), default);
        var atOnce = new float[song.FrameCount];
        // One call decodes the whole song here, while AudioFile reads it in parts. The results
        // must be equal to the last bit.
        song.Read(0, atOnce, default);
        Assert.True(atOnce.AsSpan().SequenceEqual(AudioFile.Read(path).Samples));
    }

    [Fact]
    public void A_long_song_read_in_parts_has_no_seams()
    {
        string path = Path.Combine(folder, "long.ogg");
        OggWriter.Write(Tone(35), path);
        float[] read = AudioFile.Read(path).Samples;
        int second = Audio.SampleRate;
        // Neighbouring samples of this tone differ by at most 0.5 * 2π * 1000 / 48,000 = 0.065, so
        // a step of 0.1 can only come from a seam. The loop skips the first second and stops
        // before the tone ends.
        for (int i = second; i < 34 * second; i++)
            Assert.True(MathF.Abs(read[i] - read[i - 1]) < 0.1f, $"a jump at {i / (double)second} s");
    }

    /// <summary>One part of this song begins between a long and a short block, where the decoder could read forever.</summary>
    [Fact]
    public async Task A_song_is_read_to_the_end_even_if_a_part_begins_between_blocks_of_different_length()
    {
        // Read blocks its thread, so it runs in a task and the time limit can turn an endless loop
        // into a failed test.
        Task<AudioClip> reading = Task.Run(static () => AudioFile.Read(Content.PathOf("levels/2/sub3.ogg")));
        Assert.InRange((await reading.WaitAsync(TimeSpan.FromSeconds(60))).Seconds, 44, 46);
    }

    /// <summary>
    /// In this file, a packet ends exactly at the end of a page. If it got lost, the drum hit at two seconds would come 12 ms
    /// early.
    /// </summary>
    [Fact]
    public void No_packet_is_lost_between_two_pages_of_an_ogg_file()
    {
        AudioClip clip = AudioFile.Read(Fixture("filled page.ogg"));
        int stroke = Array.FindIndex(clip.Samples, static sample => MathF.Abs(sample) > 0.6f);
        Assert.InRange(stroke / (double)clip.SampleRate, 1.999, 2.001);
    }

    /// <summary>The times in the file's pages continue from the original song.</summary>
    [Fact]
    public void A_part_cut_out_of_another_song_has_the_right_length() => Assert.InRange(AudioFile.Read(Fixture("cut out.ogg")).Seconds, 39, 42);

    [Theory]
    [InlineData("surround.ogg", "6 channels")]
    [InlineData("telephone.mp3", "8000 samples a second")]
    public void Files_that_the_decoders_would_turn_into_noise_are_refused(string file, string reason) =>
        Assert.Contains(reason, Assert.Throws<InvalidDataException>(() => AudioFile.Read(Fixture(file))).Message);

    [Fact]
    public void Truncated_files_are_read_as_far_as_they_go()
    {
        string path = Path.Combine(folder, "cut.ogg");
        OggWriter.Write(Tone(30), path);
        byte[] whole = File.ReadAllBytes(path);
        File.WriteAllBytes(path, whole[..(whole.Length / 2)]);
        // The range is wide because the bytes of an Ogg file aren't spread evenly over its
        // duration.
        Assert.InRange(AudioFile.Read(path).Seconds, 10, 20);
        Assert.InRange(Read("cut.aiff", [File.ReadAllBytes(Fixture("tone.aiff"))[..11_000]]).Length, 11_000, 13_000);
    }

    [Fact]
    public void Reading_a_song_while_it_plays_or_only_a_part_gives_the_same_samples()
    {
        string path = Path.Combine(folder, "long.wav");
        AudioClip tone = Tone(40);
        WriteWave(path, tone);
        AudioClip? early = null;
        // The callback gets the clip while the rest is still being read. It must be the same
        // object that Read returns, so a player that has started with it gets the remaining
        // samples too.
        AudioClip clip = AudioFile.Read(path, onPlayable: begun =>
        {
            Assert.True(begun.IsBeingRead);
            early = begun;
        });
        Assert.Same(early, clip);
        Assert.False(clip.IsBeingRead);
        AudioClip atOnce = Resampler.Convert(tone, Audio.SampleRate, "", default);
        Assert.Equal(atOnce.FrameCount, clip.FrameCount);
        // Allows for the rounding to 16 bits in the file, which is about 0.00003.
        for (int i = 0; i < clip.FrameCount; i++) Assert.True(MathF.Abs(atOnce.Samples[i] - clip.Samples[i]) < 0.0001f, $"different at sample {i}");

        AudioClip part = AudioFile.Read(path, part: new SoundPart(10, 5));
        Assert.Equal(5, part.Seconds, 3);
        // The part begins 10 s into the song. Its first and last 100 samples are left out, as
        // converting the rate near a cut may lack the sound beyond it.
        for (int i = 100; i < part.FrameCount - 100; i++)
            Assert.True(MathF.Abs(clip.Samples[10 * Audio.SampleRate + i] - part.Samples[i]) < 0.0001f, $"different at sample {i}");
    }

    [Fact]
    public void If_reading_is_cancelled_a_song_that_already_plays_ends_there()
    {
        string path = Path.Combine(folder, "long.wav");
        WriteWave(path, Tone(40));
        using var stop = new CancellationTokenSource();
        AudioClip? early = null;
        // The callback cancels the reading as soon as the clip has been handed out. Read then
        // throws, but the clip must not stay marked as being read, or a player would wait for
        // more.
        Assert.ThrowsAny<OperationCanceledException>(() => AudioFile.Read(path, stop: stop.Token, onPlayable: begun =>
        {
            early = begun;
            stop.Cancel();
        }));
        Assert.False(early!.IsBeingRead);
        // The clip ends at what had been read by then, so it is shorter than the 40 s of the file.
        Assert.InRange(early.Seconds, 20, 30);
    }

    [Theory]
    [InlineData(1, 600, 1, "1 samples a second")]
    [InlineData(4000, 4000 * 60 * 121, 1, "121 minutes")]
    [InlineData(4000, 600, -17150, "17150 channels")]
    public void Files_that_claim_absurd_rates_lengths_or_channels_are_refused(int rate, int frames, short channels, string reason)
    {
        string path = Path.Combine(folder, "claims.wav");
        using (var writer = new WaveFileWriter(path, new WaveFormat(rate, 8, 1))) writer.WriteByte(0);
        byte[] file = File.ReadAllBytes(path);
        // With 8 bits and one channel, a frame is one byte, so 4000 * 60 * 121 bytes at 4000
        // samples a second claim 121 minutes.
        BitConverter.TryWriteBytes(file.AsSpan(file.AsSpan().IndexOf("data"u8) + 4), frames);
        // The number of channels comes after the chunk's name, its length and the format code: 4 +
        // 4 + 2 = 10 bytes.
        BitConverter.TryWriteBytes(file.AsSpan(file.AsSpan().IndexOf("fmt "u8) + 10), channels);
        File.WriteAllBytes(path, file);
        // Makes the file as long as it claims to be. Otherwise it would be just a truncated file
        // with very little sound.
        using (FileStream longer = File.OpenWrite(path)) longer.SetLength(file.Length + frames);
        Assert.Contains(reason, Assert.Throws<InvalidDataException>(() => AudioFile.Read(path)).Message);
    }

    [Theory]
    [InlineData("")]
    [InlineData("no sound at all")]
    [InlineData("OggS and then nothing that makes sense")]
    [InlineData("RIFF....WAVE")]
    public void The_error_for_a_file_without_sound_contains_its_path(string content)
    {
        string path = Path.Combine(folder, "broken.ogg");
        File.WriteAllText(path, content);
        // Throws accepts only exactly this type, so errors of the decoders have to be converted,
        // whichever format the content resembles.
        Assert.Contains(path, Assert.Throws<InvalidDataException>(() => AudioFile.Read(path)).Message);
    }

    /// <summary>Most of the file's pages are missing, and the last one contains garbage.</summary>
    [Fact]
    public async Task Damaged_songs_are_read_to_the_end_unless_reading_is_cancelled()
    {
        string path = Fixture("damaged.ogg");
        Task<AudioClip> reading = Task.Run(() => AudioFile.Read(path));
        Assert.InRange((await reading.WaitAsync(TimeSpan.FromSeconds(20))).Seconds, 4, 5);
        // The token is cancelled before the call, so not even a damaged file may end in another
        // error or a clip.
        Assert.Throws<OperationCanceledException>(() => AudioFile.Read(path, stop: new CancellationToken(canceled: true)));
    }

    /// <summary>Without silence in place of the lost page, the rest of the song would be ahead of its level.</summary>
    [Theory]
    [InlineData("missing")]
    [InlineData("damaged")]
    [InlineData("claims hours")]
    public void A_lost_page_becomes_silence_unless_hours_seem_to_be_missing(string how)
    {
        List<byte[]> pages = PagesOfSong(out float[] whole);
        int lost = pages.Count / 2;
        // Changing one bit without calling Seal leaves a wrong checksum, by which the reader can
        // tell that the page is damaged.
        if (how == "damaged") pages[lost][^1] ^= 1;
        else pages.RemoveAt(lost);
        if (how == "claims hours")
            foreach (byte[] page in pages[lost..]) SetTime(page, long.MaxValue / 2 + TimeOf(page));
        float[] read = Read("lost.ogg", pages);
        Assert.InRange(read.Length, whole.Length * 0.7, whole.Length);
        // Silence keeps the full length in the first two cases. In the third, the song is shorter
        // by the lost page.
        Assert.Equal(how == "claims hours", read.Length < whole.Length);
        int second = Audio.SampleRate;
        Assert.Equal(whole[..second], read[..second]);
        // The end must be exact again, so the loss doesn't spread beyond the surroundings of the
        // page.
        Assert.Equal(whole[^second..], read[^second..]);
    }

    /// <summary>Converted songs may have wrong page times, and files with a cover or a video contain other streams.</summary>
    [Fact]
    public void Wrong_page_times_and_parallel_picture_streams_do_not_change_the_sound()
    {
        List<byte[]> pages = PagesOfSong(out float[] whole);
        // All times from the fourth page on are 700 frames early, which must neither cut nor shift
        // any sound.
        foreach (byte[] page in pages[3..]) SetTime(page, TimeOf(page) - 700);
        byte[] picture = [.. pages[0]];
        // Turn the copied page into part of another stream, which isn't Vorbis.
        picture[14] ^= 1;
        // The page has a header of 27 bytes and one length, then the packet's type, so byte 29 is
        // the first letter of "vorbis".
        picture[29] = 0;
        // With a wrong checksum, the page would be skipped as damaged, and the test wouldn't show
        // that other streams are ignored.
        Seal(picture);
        pages.Insert(0, picture);
        // The same page once more, this time between the pages of the song.
        pages.Insert(6, picture);
        Assert.Equal(whole, Read("beside.ogg", pages));
    }

    /// <summary>A damaged codebook can claim so many entries that allocating them takes a gigabyte.</summary>
    [Fact]
    public void Songs_whose_codebooks_claim_millions_of_entries_are_refused()
    {
        List<byte[]> pages = PagesOfSong(out _);
        int book = pages[1].AsSpan().IndexOf("BCV"u8);
        // After the three letters come two bytes for the dimensions and three for the number of
        // entries, which becomes 16,777,215.
        pages[1].AsSpan(book + 5, 3).Fill(0xFF);
        Seal(pages[1]);
        Assert.Contains("too large", Assert.Throws<InvalidDataException>(() => Read("claims.ogg", pages)).Message);
    }

    [Fact]
    public void Joined_songs_play_one_after_the_other()
    {
        List<byte[]> pages = PagesOfSong(out float[] whole);
        float[] both = Read("joined.ogg", [.. pages, .. pages]);
        Assert.Equal(whole, both[..whole.Length]);
        // Other audio players also leave a gap of 3 ms between joined songs.
        Assert.InRange(both.Length - 2 * whole.Length, 0, 200);
        // Only the joint itself may differ; the second song must end just like the first.
        Assert.Equal(whole[^9000..], both[^9000..]);
    }

    [Fact]
    public void A_damaged_mp3_frame_does_not_shift_the_sound_after_it()
    {
        const int frame = 4224;
        byte[] song = File.ReadAllBytes(Fixture("strokes.mp3"));
        float[] whole = AudioFile.Read(Fixture("strokes.mp3")).Samples;
        // Clears the four bytes of a frame's header, so the decoder can't recognise the frame. The
        // length must stay the same, so something has to take its place.
        song.AsSpan(frame, 4).Clear();
        float[] read = Read("damaged.mp3", [song]);
        Assert.Equal(whole.Length, read.Length);
        Assert.Equal(whole[..9000], read[..9000]);
        Assert.Equal(whole[^9000..], read[^9000..]);
    }

    /// <summary>
    /// Recordings of radio streams begin within a frame. They also lack the encoder's information about silence at the start.
    /// </summary>
    [Fact]
    public void A_song_may_begin_within_an_mp3_frame()
    {
        const int placeInSecond = 1060, framesCutOff = 2, silence = 576 + 529, later = 20_000;
        float[] whole = AudioFile.Read(Fixture("strokes.mp3")).Samples;
        float[] read = Read("recorded.mp3", [File.ReadAllBytes(Fixture("strokes.mp3"))[placeInSecond..]]);
        // The recording lacks two frames of 1152 samples, but keeps the 1105 samples of silence
        // that are otherwise removed, so it is 2304 - 1105 = 1199 samples ahead. Sample 20,000 of
        // the song is sample 18,801 of the recording. Earlier ones aren't compared, because the
        // first frames can depend on bytes that were cut off.
        int cutOff = framesCutOff * 1152 - silence;
        Assert.Equal(whole[later..], read[(later - cutOff)..(whole.Length - cutOff)]);
    }

    /// <summary>
    /// The first half of the drum hit's frame needs bytes of the incomplete frame with which the recording begins; the second
    /// half doesn't.
    /// </summary>
    [Fact]
    public void A_drum_hit_at_the_very_start_of_a_recording_is_audible()
    {
        const int place = 3519, silentBefore = 4608;
        float[] read = Read("recorded.mp3", [File.ReadAllBytes(Fixture("strokes.mp3"))[place..]]);
        // The range covers the first four frames of 1152 samples. If the whole frame were dropped
        // because of its first half, the hit would be missing.
        Assert.InRange(read[..silentBefore].Max(MathF.Abs), 0.2f, 0.35f);
    }

    /// <summary>Several threads read a song, each from its own position.</summary>
    [Theory]
    [InlineData("strokes.mp3")]
    [InlineData("filled page.ogg")]
    public void Songs_sound_the_same_when_read_from_any_position(string file)
    {
        SafeFileHandle handle = File.OpenHandle(Fixture(file));
        using PacketSong song = file.EndsWith("mp3") ? new Mp3Song(handle, default) : new OggSong(handle, default);
        var whole = new float[song.FrameCount];
        song.Read(0, whole, default);
        // The parts overlap, and steps of 777 begin at ever different places within a frame of
        // 1152 samples. The last part may be shorter than 1000.
        for (int first = 0; first < whole.Length; first += 777)
        {
            var part = new float[Math.Min(1000, whole.Length - first)];
            song.Read(first, part, default);
            Assert.True(whole.AsSpan(first, part.Length).SequenceEqual(part), $"different when read from frame {first} on");
        }
    }

    [Fact]
    public void A_song_is_removed_from_memory_once_it_has_been_read()
    {
        // The song is created in a method that isn't inlined, so no variable of this test can keep
        // it alive during the collection.
        WeakReference song = ReadAndDispose();
        GC.Collect();
        Assert.False(song.IsAlive);

        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference ReadAndDispose()
        {
            using var song = new OggSong(File.OpenHandle(Fixture("filled page.ogg")), default);
            song.Read(0, new float[song.FrameCount], default);
            return new WeakReference(song);
        }
    }

    [Fact]
    public void Writing_reports_its_progress_and_leaves_no_file_behind_if_cancelled()
    {
        string path = Path.Combine(folder, "song.ogg");
        using var stop = new CancellationTokenSource();
        float last = 0;
        Assert.Throws<OperationCanceledException>(() => OggWriter.Write(Tone(3), path, percent =>
        {
            // The progress may never go back or exceed 100.
            Assert.InRange(percent, last, 100);
            last = percent;
            if (percent > 50) stop.Cancel();
        }, stop.Token));
        // Checks the whole folder rather than the path, so a temporary file with another name
        // would be noticed too.
        Assert.Empty(Directory.GetFiles(folder));
    }

    /// <summary>Writes five seconds of sound that never repeats, and returns the file's pages of about a second each.</summary>
    private List<byte[]> PagesOfSong(out float[] whole)
    {
        var samples = new float[5 * Audio.SampleRate];
        for (int i = 0; i < samples.Length; i++) samples[i] = 0.3f * MathF.Sin(i * i * 1e-7f) + 0.2f * MathF.Sin(i * 0.3f);
        string path = Path.Combine(folder, "song.ogg");
        OggWriter.Write(new AudioClip("song", samples, 1, Audio.SampleRate), path);
        // The decoded song is the standard for comparison, as encoding changes the samples.
        whole = AudioFile.Read(path).Samples;
        byte[] file = File.ReadAllBytes(path);
        var pages = new List<byte[]>();
        for (int at = 0; at < file.Length; at += pages[^1].Length)
        {
            // The search starts after the four letters that begin the current page, so it finds
            // the next one, and next counts from there. The last page has no successor and reaches
            // to the end of the file.
            int next = file.AsSpan(at + 4).IndexOf("OggS"u8);
            pages.Add(next < 0 ? file[at..] : file[at..(at + 4 + next)]);
        }
        return pages;
    }

    private float[] Read(string name, IEnumerable<byte[]> parts)
    {
        string path = Path.Combine(folder, name);
        File.WriteAllBytes(path, [.. parts.SelectMany(static part => part)]);
        return AudioFile.Read(path).Samples;
    }

    /// <summary>
    /// In an Ogg page, the eight bytes from the sixth on hold the number of frames up to the end of
    /// the page.
    /// </summary>
    private static long TimeOf(byte[] page) => BitConverter.ToInt64(page, 6);

    private static void SetTime(byte[] page, long frames)
    {
        BitConverter.TryWriteBytes(page.AsSpan(6), frames);
        // The checksum covers the time too, so the page would count as damaged without this.
        Seal(page);
    }

    /// <summary>Updates the page's checksum.</summary>
    private static void Seal(byte[] page)
    {
        // The checksum is calculated as if its own four bytes were zero, so the old value has to
        // go first.
        page.AsSpan(22, 4).Clear();
        uint sum = 0;
        foreach (byte value in page)
        {
            sum ^= (uint)value << 24;
            // A CRC that starts with the highest bit. The term sum >> 31 is 1 only if the shift
            // pushes out a set bit, and the polynomial is applied only then.
            for (int bit = 0; bit < 8; bit++) sum = sum << 1 ^ (sum >> 31) * 0x04C11DB7;
        }
        BitConverter.TryWriteBytes(page.AsSpan(22), sum);
    }

    private static string Fixture(string file) => Path.Combine(AppContext.BaseDirectory, "fixtures/sound", file);

    private static AudioClip Tone(double seconds)
    {
        // The rate differs from Audio.SampleRate, so reading such a tone from a file also tests
        // the conversion.
        float[] samples = new float[(int)Math.Round(seconds * 44100)];
        for (int i = 0; i < samples.Length; i++) samples[i] = 0.5f * MathF.Sin(2 * MathF.PI * 1000 * i / 44100);
        return new AudioClip("tone", samples, 1, 44100);
    }

    private static void WriteWave(string path, AudioClip clip)
    {
        using var writer = new WaveFileWriter(path, new WaveFormat(clip.SampleRate, 16, clip.Channels));
        writer.WriteSamples(clip.Samples, 0, clip.Samples.Length);
    }

    /// <summary>
    /// Counts how often the first channel rises through zero, once per wave: 100 rises in 0.1 s are
    /// 1000 Hz. The clip must go on after the end of the stretch, as each sample is compared with
    /// the next.
    /// </summary>
    private static double Hertz(AudioClip clip, double from, double to)
    {
        int first = (int)(from * clip.SampleRate), last = (int)(to * clip.SampleRate), rises = 0;
        for (int i = first; i < last; i++)
            if (clip.Samples[i * clip.Channels] <= 0 && clip.Samples[(i + 1) * clip.Channels] > 0) rises++;
        return rises / (to - from);
    }
}
